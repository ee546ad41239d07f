/*
 * Serves a firm's list of grade names to the settings and to the users' forms, and lets grades be
 * added and deleted, each under a right of its own.
 */
import { sees, admins, may, signedIn } from '../access/access';
import { deleteOwn } from '../deletions/deleteRecord';
import { done, refuse, requireFields } from '../http/reply';
import { del, get, post, type Route } from '../http/router';
import { text } from '../http/values';

export const gradeRoutes: Route[] = [
  get('EmployeeSettings/grades', sees('EmployeeGrades', admins), (call) =>
    call.tables.grades.of(call.companyId),
  ),
  post('EmployeeSettings/grades', may('EmployeeGrades', 'Create', admins), (call) => {
    requireFields(call.body, { grade: 'Grade' });
    const grade = text(call.body.grade).trim();
    // Case is ignored in the search, but the name is stored as typed apart from outer blanks:
    // beside "Senior", " senior " is refused, while another firm may still add it.
    const isKnown = call.tables.grades
      .of(call.companyId)
      .some((row) => row.grade.toLowerCase() === grade.toLowerCase());
    if (isKnown) refuse('There is a grade of this name already.');
    return done(call.tables.grades.add({ companyId: call.companyId, grade }));
  }),
  del('EmployeeSettings/grades/{id}', may('EmployeeGrades', 'Delete', admins), deleteOwn('grades')),
  // The users' forms offer the names only.
  get('Filter/EmployeeGrades/{companyId}', signedIn, (call) => call.tables.grades.of(call.companyId)),
];
