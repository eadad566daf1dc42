using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>Who tees off in a round of the league for two.</summary>
public sealed class LeagueTeamTests : IDisposable
{
    const int RoundForTwo = 4;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public LeagueTeamTests() => pilot.EnterLobby();

    public void Dispose() => pilot.Dispose();

    /// <summary>After a new login nobody remembers the round's menu any more.</summary>
    [Fact]
    public void Whoever_was_cut_off_before_the_first_tee_still_plays_with_both_golfers()
    {
        SingleModeManager league = SingleModeManager.Instance;
        Assert.True(league.Hear(new sGAME_ANS_SINGLE_LEAGUE_SEASON_START
        {
            seasonId = 12, divisionIndex = 1, leagueGearType = eGEAR_TYPE.PUTTER,
            singleLeagueMembers = [.. Enumerable.Range(0, 8).Select(static index =>
                new SINGLE_LEAGUE_MEMBER { userVexaKey = index == 0 ? LoginData.Instance.playerID : -index })],
        }, stageSeed: 1));
        league.StartRound(league.m_data.GameOf(RoundForTwo)!);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE;
        CEngine.Instance!.StartActPlay(league.StageOfRound, [eCHAR_TYPE.D01, eCHAR_TYPE.D02]);
        Assert.Equal([eCHAR_TYPE.D01, eCHAR_TYPE.D02], RoomManager.Instance.m_tMyPlayer.GetPlayDeckInfo().Select(static golfer => golfer.charType));
    }
}
