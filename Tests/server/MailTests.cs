using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class MailTests : TeamTest
{
    private protected override ServerOptions Options => new(AllowsCheats: true);

    async Task<eNETWORK_ERROR_MSG> ReadMails(params long[] letters) => (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_READ_MAIL>(
        new sGAME_REQ_READ_MAIL
        {
            readMails = [.. letters.Select(static letter => new sGAME_REQ_READ_MAIL._DATA { mailUniqueId = letter })]
        })).err;

    async Task<int> GetGold() => (await Player.Login()).gameMoney;

    [Fact]
    public async Task A_letter_pays_once_and_only_before_it_expires()
    {
        await Player.Send(new sGAME_REQ_CHEAT_MAIL_SEND { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 70, mailCount = 2 });
        long first = (await Player.Receive<sGAME_NOT_SEND_MAIL>()).mailInfo.mailUniqueId,
            second = (await Player.Receive<sGAME_NOT_SEND_MAIL>()).mailInfo.mailUniqueId;
        int gold = await GetGold();
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOTHING_MAIL, await ReadMails(first, first)); // all or nothing
        Assert.Equal(gold, await GetGold());
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ReadMails(first));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOTHING_MAIL, await ReadMails(first));

        Clock.Now += TimeSpan.FromDays(366);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOTHING_MAIL, await ReadMails(second));
        Assert.Equal(gold + 70, await GetGold());
        Assert.Equal(0, (await Player.Login()).isMail);
        Assert.Empty((await Player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo);
    }

    [Fact]
    public async Task Packages_in_letters_are_opened()
    {
        const int StarterPackage = 496001, BreakfastPackage = 496201;
        foreach ((eITEM_TYPE kind, int package) in ((eITEM_TYPE, int)[])[(eITEM_TYPE.PACKAGE, StarterPackage),
            (eITEM_TYPE.PERIOD, BreakfastPackage),
            (eITEM_TYPE.PERIOD, BreakfastPackage)])
            await Player.Send(new sGAME_REQ_CHEAT_MAIL_SEND { itemType = (byte)kind, itemId = package, itemCount = 1, mailCount = 1 });
        long[] letters =
            [.. (await Player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo.Select(static mail => mail.mailUniqueId)];
        int gold = await GetGold();
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ReadMails(letters[0], letters[1]));
        Assert.True(await GetGold() >= gold + 5000);
        Assert.Equal(BreakfastPackage, Assert.Single(
            (await Player.Ask<sGAME_ANS_PERIOD_PACKAGE_INFO>(new sGAME_REQ_PERIOD_PACKAGE_INFO())).periodPackageInfos).packageId);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_EXIST_PACKAGE, await ReadMails(letters[2])); // the letter can wait
    }

    [Fact]
    public async Task Any_number_of_waiting_letters_can_be_listed_and_read()
    {
        const int Letters = 200;
        for (int i = 0; i < 2; i++)
            await Player.Send(new sGAME_REQ_CHEAT_MAIL_SEND { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 1, mailCount = Letters / 2 });
        List<MAIL_INFO> mails = (await Player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo;
        int gold = await GetGold();
        Assert.Equal(Letters, mails.Count);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ReadMails([.. mails.Select(static mail => mail.mailUniqueId)]));
        Assert.Equal(gold + Letters, await GetGold());
    }
}
