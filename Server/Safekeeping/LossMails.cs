using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Sends a mail with a small present to players who have lost data. They get it at their next login.</summary>
sealed class LossMails(Store store, Mailbox mails)
{
    static readonly Payment Compensation = new(eITEM_TYPE.GOLD, 1000);

    public void MailCompensation(Player player)
    {
        using SqliteConnection database = store.Open();
        long key = player.Account.Key;
        if (Losses.Find(database, key) is not var (since, until)) return;
        MAIL_INFO mail = mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_CUSTOM, Compensation);
        mail.subtitle.Put("Some progress lost");
        mail.subContents.Put("Our books were damaged. "
            + (since == default ? $"Everything you did before {Format(until)} is lost."
                : $"What you did from {Format(since)} to {Format(until)} is lost. Everything before that is safe.")
            + " We are very sorry.");
        player.Account.AlsoWrite(database => Losses.Remove(database, key));
    }

    /// <summary>Creates the mail about a full disk. It can't be stored either, so it only exists while the player is connected.</summary>
    public static MAIL_INFO CreateNotSavedMail(DateTime now)
    {
        var mail = new MAIL_INFO
        {
            mailUniqueId = long.MaxValue, contentId = (ushort)eMAIL_CONTENT_ID.MAIL_CONTENT_CUSTOM, attachType = (byte)Compensation.Kind,
            sendDate = now.DBTIMESTAMP(), validDate = now.AddDays(1).DBTIMESTAMP(),
        };
        mail.subtitle.Put("Our books are full");
        mail.subContents.Put(
            "There is no room left on the disk, so nothing you do now can be saved. Look around as you like. "
            + "Whoever looks after this server should make some room. Then everything is saved again.");
        return mail;
    }

    static string Format(DateTime time) => time.ToString("d MMMM, HH:mm 'UTC'", CultureInfo.InvariantCulture);
}
