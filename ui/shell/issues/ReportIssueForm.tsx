/*
 * Draws the fields of an issue report without keeping any of their values. Title, description and
 * category come in as props, and each edit goes straight back through a callback, so the parent
 * has to pass the new value down for it to appear. The file input is the exception: the browser
 * holds its selection, and the parent is only told about it.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import type { IssueCategory } from '@/core/types/reportedIssue';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { TextField } from '@/core/controls/fields/TextField';
import './ReportIssueForm.css';

interface Props {
  title: string;
  description: string;
  issueCategory: IssueCategory;
  /**
   * Finished texts, ready to display. An absent entry means the field is valid.
   */
  errors: { title?: string; description?: string };
  onTitleChange: (title: string) => void;
  onDescriptionChange: (description: string) => void;
  onCategoryChange: (category: IssueCategory) => void;
  /**
   * Receives undefined when the selection has been emptied, which is how the parent learns to drop
   * the file.
   */
  onAttachmentChange: (file: File | undefined) => void;
}

/**
 * Renders nothing without a text. The alert role makes screen readers announce a message when it
 * appears.
 */
const fieldError = (text: string | undefined) =>
  text && (
    <p role="alert" className="report-issue-error">
      {text}
    </p>
  );

export function ReportIssueForm({
  title,
  description,
  issueCategory,
  errors,
  onTitleChange,
  onDescriptionChange,
  onCategoryChange,
  onAttachmentChange,
}: Props) {
  const { t } = useTranslation();
  // The const assertions keep the values as literals, so that a chosen value fits IssueCategory;
  // as plain strings they would be too wide for onCategoryChange. The labels are translated again
  // when the language function changes.
  const categories = useMemo(
    () => [
      { value: 'Issue' as const, label: t('issue.categoryIssue') },
      { value: 'Feedback' as const, label: t('issue.categoryFeedback') },
      { value: 'FeatureRequest' as const, label: t('issue.categoryFeatureRequest') },
    ],
    [t],
  );
  // The class name and the aria-invalid attributes are more than styling and accessibility: the
  // dialog searches for them to focus the first faulty field. Renaming the class or dropping an
  // attribute would silently end that, and the order of the fields decides which one is focused
  // first.
  return (
    <div className="report-issue-form">
      <TextField
        label={t('issue.title')}
        value={title}
        autoFocus
        aria-invalid={!!errors.title}
        onChange={({ target }) => onTitleChange(target.value)}
      >
        {fieldError(errors.title)}
      </TextField>
      <FieldRow label={t('issue.category')} htmlFor="issue-category">
        <DropdownV2
          id="issue-category"
          data={categories}
          currentValue={issueCategory}
          onValueChange={({ value }) => onCategoryChange(value)}
        />
      </FieldRow>
      <FieldRow label={t('issue.description')} htmlFor="issue-description">
        <textarea
          id="issue-description"
          className="form-control"
          rows={4}
          placeholder={t('issue.descriptionPlaceholder')}
          value={description}
          aria-invalid={!!errors.description}
          onChange={({ target }) => onDescriptionChange(target.value)}
        />
        {fieldError(errors.description)}
      </FieldRow>
      <FieldRow label={t('issue.attachment')} htmlFor="issue-attachment">
        <input
          id="issue-attachment"
          className="report-issue-file"
          type="file"
          accept="image/*"
          onChange={({ target }) => onAttachmentChange(target.files?.[0])}
        />
      </FieldRow>
    </div>
  );
}
