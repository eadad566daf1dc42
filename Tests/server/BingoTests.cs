using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class BingoTests : TeamTest
{
    const int WinMatches = 101, LastSquare = 116, TopRow = 1, WholeCard = 11;

    private protected override ServerOptions Options => new(AllowsCheats: true);

    async Task<eNETWORK_ERROR_MSG> Ask<T>(AsyncSocketClass request) where T : Answer =>
        (eNETWORK_ERROR_MSG)(await Player.Ask<T>(request)).err;

    Task<eNETWORK_ERROR_MSG> Spin() => Ask<sGAME_ANS_BINGO_MISSION_ROULETTE>(new sGAME_REQ_BINGO_MISSION_ROULETTE());

    Task<eNETWORK_ERROR_MSG> ClaimSquare(int square) =>
        Ask<sGAME_ANS_BINGO_MISSION_COMPLETE>(new sGAME_REQ_BINGO_MISSION_COMPLETE { missionID = square });

    Task<eNETWORK_ERROR_MSG> ClaimLine(int line) => Ask<sGAME_ANS_BINGO_COMPLETE>(new sGAME_REQ_BINGO_COMPLETE { rewardID = line });

    Task FinishMissions() =>
        Player.Ask<sGAME_ANS_CHEAT_CURRENT_BINGO_MISSION_COMPLETE>(new sGAME_REQ_CHEAT_CURRENT_BINGO_MISSION_COMPLETE { isReward = true });

    [Fact]
    public async Task A_card_is_filled_square_by_square_and_each_line_pays_once()
    {
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_MATCH_ORB_STATE, await Spin());
        await Player.Ask<sGAME_ANS_CHEAT_BINGO_MISSION>(new sGAME_REQ_CHEAT_BINGO_MISSION { stageID = 1 });
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await Spin());
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_MATCH_BINGO_ROULETTE_ROUND, await Spin());
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE, await ClaimSquare(WinMatches));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_MISSION_ID, await ClaimSquare(LastSquare));
        await Player.Ask<sGAME_ANS_CHEAT_CURRENT_BINGO_MISSION_COMPLETE>(new sGAME_REQ_CHEAT_CURRENT_BINGO_MISSION_COMPLETE());
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ClaimSquare(WinMatches));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, await ClaimSquare(WinMatches));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_COMPLETE_BINGO, await ClaimLine(TopRow));

        await FinishMissions();
        for (int spin = 2; spin <= 4; spin++)
        {
            Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await Spin());
            await FinishMissions();
        }
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_COMPLETE_BINGO, await ClaimLine(WholeCard));
        for (int line = TopRow; line < WholeCard; line++) Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ClaimLine(line));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, await ClaimLine(TopRow));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ClaimLine(WholeCard));
        BINGO_INFO nextCard =
            (await Player.Ask<sGAME_ANS_BINGO_MISSION_INFO>(new sGAME_REQ_BINGO_MISSION_INFO())).bingoMissionFullInfo.bingoInfo;
        Assert.Equal((2, 0), (nextCard.stageID, nextCard.rouletteRound));
    }
}
