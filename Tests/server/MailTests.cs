using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class MailTests : TeamTest
{
    readonly ManualClock clock = new();

    private protected override TimeProvider ServerTime => clock;

    private protected override ServerExtras Extras => new(AnswersCheats: true);

    async Task<eNETWORK_ERROR_MSG> Take(params long[] letters) => (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_READ_MAIL>(
        new sGAME_REQ_READ_MAIL { readMails = [.. letters.Select(static letter => new sGAME_REQ_READ_MAIL._DATA { mailUniqueId = letter })] })).err;

    async Task<int> Gold() => (await Player.Login()).gameMoney;

    [Fact]
    public async Task A_letter_pays_once_and_only_in_its_time()
    {
        await Player.Send(new sGAME_REQ_CHEAT_MAIL_SEND { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 70, mailCount = 2 });
        long first = (await Player.Hear<sGAME_NOT_SEND_MAIL>()).mailInfo.mailUniqueId, second = (await Player.Hear<sGAME_NOT_SEND_MAIL>()).mailInfo.mailUniqueId;
        int gold = await Gold();
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOTHING_MAIL, await Take(first, first)); // all or nothing
        Assert.Equal(gold, await Gold());
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await Take(first));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOTHING_MAIL, await Take(first));

        clock.Now += TimeSpan.FromDays(366);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOTHING_MAIL, await Take(second));
        Assert.Equal(gold + 70, await Gold());
        Assert.Equal(0, (await Player.Login()).isMail);
        Assert.Empty((await Player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo);
    }
}
