namespace Plumefrolic;

/// <summary>The texts of a letter: those of its kind, or else its own. A friend's gift has the friend's message as its title.</summary>
readonly record struct MailContent(string Category, string Title, string Message)
{
    public static MailContent Of(MAIL_INFO mail)
    {
        string ownTitle = RemoveFormatting(mail.subtitle.Text());
        if (Mails.GetMailMessage(mail.contentId) is not { } text)
            return new MailContent("", ownTitle, RemoveFormatting(mail.subContents.Text()));
        string title = MailManager.isFriendShipMail(mail) && ownTitle != "" ? ownTitle : CTextData.GetText(text.title);
        return new MailContent(CTextData.GetText(text.category), title, CTextData.GetText(text.message));
    }

    /// <summary>Removes formatting, because the text was written by a player.</summary>
    static string RemoveFormatting(string text) => text.Replace('<', '‹').Replace('>', '›');
}
