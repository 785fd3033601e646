/*
 * Holds the text of the privacy policy as plain data, which PrivacyPolicyScreen turns into
 * headings and paragraphs. The order of the arrays is the order on the screen: first what the
 * policy covers and what is collected, then what that is used for, who receives it and how long it
 * is kept, and last the reader's choices and how to ask. The support address is the one part that
 * isn't fixed text: it is put in from the settings once, when this module loads, so a later change
 * of the setting doesn't reach it.
 */
import { settings } from '@/core/settings';

/**
 * One heading with the paragraphs below it. The screen spreads a section into the props of its
 * component, so a renamed field has to be renamed there as well.
 */
export interface PolicySection {
  /**
   * Both title and list key: it has to be unique among the sections. Rewording one is harmless as
   * long as no other section has the same words.
   */
  Header: string;
  /**
   * `Header` is the small title above the text and has to be unique within its section, where it
   * is the React key. `Paragraph` is drawn as one plain text: markup would appear literally and an
   * address in it doesn't become a link. A longer explanation is better split into two entries
   * with titles of their own, as with 'On your device' and 'On our servers', than run together in
   * one.
   */
  Paragraphs: { Header: string; Paragraph: string }[];
}

/** The privacy policy, as it stands in this release. What the app newly collects or hands on belongs in here. */
export const privacyPolicyData: { Sections: PolicySection[] } = {
  Sections: [
    {
      Header: 'About this policy',
      Paragraphs: [
        {
          Header: 'What it covers',
          Paragraph:
            'This policy tells what the Zelkora app and the services behind it learn about you, what that is used for, and what you can do about it. It holds for everybody who signs in to the app.',
        },
        {
          Header: 'Your organization and you',
          Paragraph:
            'Most of what you see in the app belongs to the organization that you work in: its invoices, products, contacts and books. The organization decides what is kept there and who may see it. Zelkora stores and processes these records on its behalf.',
        },
      ],
    },
    {
      Header: 'What we collect',
      Paragraphs: [
        {
          Header: 'Your account',
          Paragraph:
            'Your name, e-mail address or mobile number, your country, and the organizations that you belong to with your roles there. If you sign in with Google or Apple, they confirm who you are and give us your name and e-mail address. They do not give us your password.',
        },
        {
          Header: 'Your work',
          Paragraph:
            'What you enter, scan or attach in the app: documents, payments, products, contacts, expense claims, leave requests and attendance, with the time of each change and who made it.',
        },
        {
          Header: 'How the app is used',
          Paragraph:
            'Which screens are opened, which functions are used, and what went wrong when the app failed, together with the kind of device and the version of the app. These usage statistics are not anonymous: they carry your name, your e-mail address, your mobile number and the number of your account.',
        },
      ],
    },
    {
      Header: 'What the app uses on your device',
      Paragraphs: [
        {
          Header: 'Only with your permission',
          Paragraph:
            'The device asks you before the app may use the camera, your photos, your contacts, your location or Bluetooth. You can refuse, or take a permission back in the settings of the device. Only the functions that need it will then be missing.',
        },
        {
          Header: 'Camera and photos',
          Paragraph: 'To read barcodes, to scan bills, receipts and business cards, and to add the pictures that you choose.',
        },
        {
          Header: 'Contacts',
          Paragraph:
            'To find people whom you want to add or invite. Their e-mail addresses and phone numbers are compared with the accounts that we know. We do not write to anybody unless you ask for it.',
        },
        {
          Header: 'Location',
          Paragraph: 'To record where you clock in and out, if your organization asks for that. The app does not follow you in between.',
        },
        {
          Header: 'Fingerprint and face',
          Paragraph: 'The device itself recognizes you and only tells the app whether it did. Your fingerprint or face never reaches the app.',
        },
      ],
    },
    {
      Header: 'What we use it for',
      Paragraphs: [
        {
          Header: 'To provide the service',
          Paragraph: 'To sign you in, to show you what your role allows, to do what you ask for, and to help you when you write to us.',
        },
        {
          Header: 'To keep it safe and make it better',
          Paragraph: 'To notice misuse, to find and mend faults, and to learn which functions are useful.',
        },
        {
          Header: 'To keep you informed',
          Paragraph:
            'To send you messages about your account and your work and, after you have signed up, news about Zelkora. Each of these newsletters has a link that ends them.',
        },
      ],
    },
    {
      Header: 'Who else receives it',
      Paragraphs: [
        {
          Header: 'People in your organization',
          Paragraph: 'Colleagues see what their roles allow. If a bookkeeper looks after your books, so do the people who work there.',
        },
        {
          Header: 'Companies that work for us',
          Paragraph:
            'Some companies store data, send messages, translate texts or measure the use of the app for us. Those that measure it also receive your name, e-mail address and mobile number. They may use what they receive for these tasks only.',
        },
        {
          Header: 'Authorities',
          Paragraph:
            'Tax returns and similar reports go to the authorities when your organization files them. Beyond that we hand over data only where the law obliges us to.',
        },
      ],
    },
    {
      Header: 'How it is kept',
      Paragraphs: [
        {
          Header: 'On your device',
          Paragraph: 'The app keeps copies of what it has shown you, so that it opens quickly. They are removed when you sign out.',
        },
        {
          Header: 'On our servers',
          Paragraph:
            'Data travels encrypted, and only people who need it for their work can reach it. We keep it for as long as your account or your organization exists, and after that only where the law demands it, as it does for invoices and books.',
        },
      ],
    },
    {
      Header: 'Your choices',
      Paragraphs: [
        {
          Header: 'See, correct, take along',
          Paragraph:
            'You can look up and change your own details in your profile. You can also ask us for a copy of what we hold about you, or for a correction.',
        },
        {
          Header: 'Delete your account',
          Paragraph:
            'You can delete your account in your profile. Records that belong to your organization, such as invoices that you have written, stay with the organization.',
        },
      ],
    },
    {
      Header: 'Changes and questions',
      Paragraphs: [
        {
          Header: 'When this policy changes',
          Paragraph: 'The newest policy always comes with the newest version of the app. We tell you beforehand about changes that matter to you.',
        },
        {
          Header: 'How to reach us',
          Paragraph: `Write to ${settings.SUPPORT_EMAIL}. If our answer does not satisfy you, you can turn to the data protection authority of your country.`,
        },
      ],
    },
  ],
};
