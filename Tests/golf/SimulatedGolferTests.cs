/*
 * Checks golfers made by CPlayerManager for matches that are calculated and not shown: their
 * stats, the bonuses of their team, and how their ball lies. The constructor opens the game
 * content, AddGolfer registers a player with a deck and turns it into a team match golfer, and
 * Dispose clears up after each test. Players, characters and caddies sit in shared managers, so
 * what a test enters there is not local to it.
 */
using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Desktop;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>Golfers of matches that are only calculated.</summary>
public sealed class SimulatedGolferTests : BallTest
{
    public SimulatedGolferTests() => GameProgram.OpenContent(TextWriter.Null);

    /// <summary>
    /// The golfers go first, then the base class clears up, and the assets are dropped last.
    /// </summary>
    public override void Dispose()
    {
        CPlayerManager.DeleteInGamePlayerAll();
        base.Dispose();
        Assets.Clear();
    }

    static CPlayerTeamMatch AddGolfer(NetPlayer player)
    {
        // The deck names the character, so it is filled in before the golfer is generated from the
        // player.
        player.SetDeckInfos([new PLAY_DECK_INFO { charType = eCHAR_TYPE.D01 }]);
        RoomManager.Instance.AddPlayer(player);
        return CPlayerManager.GenerateTeamMatchInGamePlayer(player);
    }

    [Fact]
    public void A_friends_golfer_plays_with_its_gear_its_card_and_its_match_bonuses()
    {
        CPlayerTeamMatch golfer = AddGolfer(new NetPlayer { userVexaKey = 7 });
        // An empty profile without set effects gives the base stats, so that only the bonuses have
        // to be written down below.
        int[] baseStats = new FriendCharacterProfile().GetTotalAbility(withSetItemEffect: false);
        golfer.SetFriendCharacterProfile(new FriendCharacterProfile
        {
            equipWoodTotalAbt = [50, 0, 0, 0, 0], equipWoodSkillCard = [0, 5, 0, 0, 0, 0, 0], otherAbt = [0, 0, 1, 0, 0],
        });
        golfer.SetBuffAbility([2, 0, 1, 0, 3]);
        golfer.SetPlayerStat();
        // Each buff point counts ten: 50 from the gear and 2 × 10 make 70, the card adds 5, and 1
        // × 10 and 1 make 11.
        int[] bonuses = [70, 5, 11, 0, 30];
        Assert.Equal(baseStats.Zip(bonuses, static (baseStat, bonus) => baseStat + bonus),
            Enumerable.Range(0, 5).Select(stat => golfer.GetPlayerStat((eABILITY_TYPE)stat)));
    }

    [Fact]
    public void A_golfers_team_bonus_helps_everybody_who_plays()
    {
        const int FerryCrewSkill = 113, Level = 3;
        DataLoadManager.Instance.LoadData();
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = 1 });
        CharacterSlotManager.Instance.ApplySkillFromServer(
            new CHARACTER_SKILL_INFO { charIndex = (byte)eCHAR_TYPE.D01, groupId = FerryCrewSkill, level = Level });
        int[] statsAlone = TeamMatchManager.GetCreateCharacterStat(eCHAR_TYPE.D01);
        Assert.Equal(CharacterSlotManager.Instance.GetCharacterStat(eCHAR_TYPE.D01, skipStatType: eShowStatType.CADDIE), statsAlone);
        // Distinct and Single also demand that the bonus is the same for all stats; otherwise,
        // Single throws.
        int GetBonus(params eCHAR_TYPE[] team) =>
            TeamMatchBonus.ForOwnTeam(0, team, eCADDIE_TYPE.NONE).WithTeamAbilities().GetPoints(eCHAR_TYPE.D02,
                statsAlone).Distinct().Single();
        Assert.Equal((Level, 0), (GetBonus(eCHAR_TYPE.D01, eCHAR_TYPE.D02), GetBonus(eCHAR_TYPE.D02)));
    }

    [Fact]
    public void A_caddie_singing_for_the_team_helps_everybody_who_plays_with_its_golfer()
    {
        const long FullChoirTrick = 202060501;
        DataLoadManager.Instance.LoadData();
        CharacterSlotManager.Instance.SetCaddieInfo(
            new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P03, equipCharSlot = (byte)eCHAR_TYPE.D01, skill = [FullChoirTrick] });
        int[] GetBonus(params eCHAR_TYPE[] team) =>
            TeamMatchBonus.ForOwnTeam(0, team, eCADDIE_TYPE.NONE).WithTeamAbilities().GetPoints(eCHAR_TYPE.D02, new int[5]);
        // D02 gains only while D01, who has the caddie, is in the team.
        Assert.Equal([0, 3, 3, 0, 0], GetBonus(eCHAR_TYPE.D01, eCHAR_TYPE.D02));
        Assert.Equal(new int[5], GetBonus(eCHAR_TYPE.D02));
    }

    [Fact]
    public void A_simulated_golfers_ball_lies_on_the_tee_in_sand_or_on_grass()
    {
        AddGround("coll_BUNKER", toX: 60f);
        AddGround("coll_FAIRWAY", fromX: 60f);
        CPlayerTeamMatch golfer = AddGolfer(new NetPlayer { userVexaKey = 7 });
        // The tee is 3 m above the ball but at the same X and Z, and this still counts as a tee
        // shot. Below, 2 cm to the side are enough to end that.
        golfer.SetBallPosition(new Vector3(20f, 0.001f, 0f), new Vector3(20f, 3f, 0f));
        Assert.Equal((true, BALLEXTRASTATE.BES_BUNKEREGG, false),
            (golfer.IsTShot(), golfer.GetBallExtraState(), golfer.m_CBall!.IsVisible));
        golfer.SetBallPosition(new Vector3(80f, 0.001f, 0f), new Vector3(80.02f, 0f, 0f));
        Assert.Equal((false, BALLEXTRASTATE.BES_NONE), (golfer.IsTShot(), golfer.GetBallExtraState()));
    }

    /// <summary>It must not be played as if it lay on the sand.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(25)]
    [InlineData(45)]
    public void A_ball_buried_in_a_bunkers_face_is_played_out_of_its_hole(float slope)
    {
        AddGround("coll_BUNKER", fromX: -50f, toX: 50f, slope: slope);
        CPlayerTeamMatch golfer = AddGolfer(new NetPlayer { userVexaKey = 7 });

        var buriedStates = new HashSet<bool>();
        // The ball is shot straight down from 1 m above the sand, a little faster each time, so
        // that slow ones stay on top and fast ones are buried.
        for (float speed = 0.001f; speed < 0.03f; speed += 0.0005f)
        {
            Ball.SetPosition(GetPointOnGround(20f) + Vector3.UnitY, false);
            Play(eCLUB_TYPE.CT_7I, new ShotLaunch(0f, -90f, 0f, speed, 0f, 0f));
            golfer.SetBallPosition(Ball.BallStoppedPosition, Vector3.Zero);
            Assert.Equal(Ball.m_bBunkerEggIn, golfer.GetBallExtraState() == BALLEXTRASTATE.BES_BUNKEREGG);
            buriedStates.Add(Ball.m_bBunkerEggIn);
        }
        // Both outcomes must have occurred; otherwise, the comparison in the loop would have
        // tested just one of them.
        Assert.Equal(2, buriedStates.Count);
    }
}
