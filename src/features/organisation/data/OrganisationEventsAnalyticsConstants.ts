/*
 * Gathers the organisation feature's analytics constants from two tables: the keys of both go
 * through `namedAsKeys` into `Name`, while `Action` holds the first table alone.
 */
import { namedAsKeys } from '@/core/analytics/events';

/**
 * Values may repeat: a tapped member and a tapped admin share one action, so only the key tells
 * them apart.
 */
const actions = {
  createButtonTapped: 'Show_CreateOrganisation_Screen',
  editButtonTapped: 'Show_EditOrganisation_Screen',
  navBackButtonTapped: 'Show_ZelkLanding_Screen',
  orgImageSelectTapped: 'Select_Org_Image',
  cameraButtonTapped: 'Show_CameraSelection_Screen',
  galleryButtonTapped: 'Show_GallerySelection_Screen',
  countryTableCellTapped: 'Show_Country_Screen',
  editOrgMemberRoleTapped: 'Show_OrgMemberRole_Screen',
  addMoreMemberButtonTapped: 'Show_AddMoreMember_Screen',
  addMoreAdminButtonTapped: 'Show_AddMoreAdmin_Screen',
  memberItemButtonTapped: 'Show_ApplicationAccess_Screen',
  adminItemButtonTapped: 'Show_ApplicationAccess_Screen',
} as const;

/**
 * These keys are missing from `Action`, so reading one of them there doesn't compile.
 */
const plainEvents = { createOrganization: '', updateOrganization: '', deleteOrganization: '', addLogo: '' };

export const OrganisationEventsAnalyticsConstants = { Name: namedAsKeys({ ...actions, ...plainEvents }), Action: actions } as const;
