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

    static SingleModeManager League => SingleModeManager.Instance;

    static void StartRoundForTwo()
    {
        Assert.True(League.Hear(new sGAME_ANS_SINGLE_LEAGUE_SEASON_START
        {
            seasonId = 12, divisionIndex = 1, leagueGearType = eGEAR_TYPE.PUTTER,
            singleLeagueMembers = [.. Enumerable.Range(0, 8).Select(static index =>
                new SINGLE_LEAGUE_MEMBER { userVexaKey = index == 0 ? LoginData.Instance.playerID : -index })],
        }, stageSeed: 1));
        League.StartRound(League.m_data.GameOf(RoundForTwo)!);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE;
    }

    /// <summary>After a new login nobody remembers the round's menu any more.</summary>
    [Fact]
    public void Whoever_was_cut_off_before_the_first_tee_still_plays_with_both_golfers()
    {
        StartRoundForTwo();
        CEngine.Instance!.StartActPlay(League.StageOfRound, [eCHAR_TYPE.D01, eCHAR_TYPE.D02]);
        Assert.Equal([eCHAR_TYPE.D01, eCHAR_TYPE.D02], RoomManager.Instance.m_tMyPlayer.GetPlayDeckInfo().Select(static golfer => golfer.charType));
    }
    /// <summary>They are paid for the whole round, of which the guest plays every second hole.</summary>
    [Fact]
    public void A_friends_golfer_shares_the_treats()
    {
        StartRoundForTwo();
        PLAY_DECK_INFO guest = CharacterSlotManager.ConvertDeckInfo(new FriendCharacterProfile { charType = eCHAR_TYPE.D02, level = 5 });
        (League.m_data.Season.Guest, League.m_data.Season.Treats) = (guest, [(byte)League.Boosters.Find(static treat => treat.AbilityType == eABILITY_TYPE.POWER)!.Index]);
        CEngine.Instance!.StartActPlay(League.StageOfRound, [eCHAR_TYPE.D01]);
        CPlayer? golfer = null;
        pilot.Until("the guest is there", () => (golfer = CPlayerManager.GetRoomPlayerByVexaID(LoginData.Instance.playerID, eCHAR_TYPE.D02, isFriendChar: true)) is not null, 60f);
        golfer!.SetPlayerStat();
        Assert.Equal(CharacterStats.Of(guest)[(int)eABILITY_TYPE.POWER] + 10 * CharacterStats.Point, golfer.GetPlayerStat(eABILITY_TYPE.POWER));
    }
}
