using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>The story continues from chapter to chapter, but only after rounds that were played to the end.</summary>
public sealed class StoryTests : TeamTest
{
    const int FirstAct = 1001, SecondAct = 1002;

    Task<sGAME_ANS_SINGLE_GAME_START> StartAct(int act, params eCHAR_TYPE[] team) =>
        Player.Ask<sGAME_ANS_SINGLE_GAME_START>(new sGAME_REQ_SINGLE_GAME_START
        {
            @params = { actId = act, modeType = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY, charDeck = [.. team] },
        });

    async Task<bool> IsCompleted(int act) =>
        ((await Player.Ask<sGAME_ANS_SINGLE_GAME_INFO>(new sGAME_REQ_SINGLE_GAME_INFO()))
            .questInfo.completedList[act / 8] >> act % 8 & 1) != 0;

    static readonly eCHAR_TYPE[] Team = [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03];

    [Fact]
    public async Task All_chapters_can_be_played_in_turn_and_Soren_joins_for_his_lamp()
    {
        Assert.NotEqual(0, (await Player.Ask<sGAME_ANS_CREATE_CHAR>(new sGAME_REQ_CREATE_CHAR { slotIndex = (byte)eCHAR_TYPE.D06 })).err);
        for (int act = FirstAct; act < FirstAct + 10; act++)
        {
            sGAME_ANS_SINGLE_GAME_START round = await StartAct(act, Team[..(act switch { 1005 => 2, 1008 => 3, _ => 1 })]);
            Assert.Equal(0, round.err);
            var answer = await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(TestClient.GoodRound(round));
            Assert.Equal(0, answer.err);
            // the round's pay, the reward of every round, and that of the first one, which is five items at the end of the story
            Assert.Equal(act == FirstAct + 9 ? 7 : 3, answer.itemInfo.Count);
            Assert.True(await IsCompleted(act));
        }
        var team = await Player.Ask<sGAME_ANS_CHARLIST_INFO>(new sGAME_REQ_CHARLIST_INFO());
        Assert.Contains(team.charInfos, static golfer => golfer.slotIndex == (byte)eCHAR_TYPE.D06);
    }

    [Fact]
    public async Task Each_task_of_a_chapter_brings_a_present_once()
    {
        int previousMails = await CountMails();
        await StartAct(FirstAct, eCHAR_TYPE.D01);
        for (int attempt = 0; attempt < 2; attempt++)
            foreach (ushort task in (ushort[])[1, 2])
                Assert.Equal(0, (await Player.Ask<sGAME_ANS_ACT_QUEST_COMPLETE>(new sGAME_REQ_ACT_QUEST_COMPLETE { questId = task })).err);
        Assert.Equal(previousMails + 2, await CountMails());
    }

    [Fact]
    public async Task A_practice_round_with_a_later_chapters_number_completes_none_of_its_tasks()
    {
        await Player.Ask<sGAME_ANS_SINGLE_GAME_START>(new sGAME_REQ_SINGLE_GAME_START
        {
            @params = { actId = FirstAct, modeType = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING, charDeck = [eCHAR_TYPE.D01] },
        });
        Assert.NotEqual(0, (await Player.Ask<sGAME_ANS_ACT_QUEST_COMPLETE>(new sGAME_REQ_ACT_QUEST_COMPLETE { questId = 1 })).err);
    }

    async Task<int> CountMails() => (await Player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo.Count;

    [Fact]
    public async Task A_round_played_to_the_end_opens_the_next_chapter()
    {
        Assert.NotEqual(0, (await StartAct(SecondAct, eCHAR_TYPE.D01)).err);
        Assert.NotEqual(0, (await StartAct(FirstAct, eCHAR_TYPE.D01, eCHAR_TYPE.D02)).err);
        sGAME_ANS_SINGLE_GAME_START round = await StartAct(FirstAct, eCHAR_TYPE.D01);

        var claim = await Player.Ask<sGAME_ANS_ACT_QUEST_COMPLETE>(new sGAME_REQ_ACT_QUEST_COMPLETE { questId = FirstAct });
        Assert.NotEqual(0, claim.err);
        Assert.False(await IsCompleted(FirstAct));

        var paid = await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(TestClient.GoodRound(round));
        Assert.True(await IsCompleted(FirstAct));
        Assert.True(paid.itemInfo.Count >= 3, "the round's pay, the act's and that of the first time");
        Assert.Equal(0, (await StartAct(SecondAct, eCHAR_TYPE.D01)).err);
    }
}
