/*
 * Joins golfers to a room without playing a match on screen, and checks the figures and ball
 * states calculated for them. The tests share singletons for rooms, players, characters and
 * content, so the constructor opens the content and Dispose removes it after each test. Join has
 * to come before anything is asked of a golfer, since it gives the player a deck and a place in
 * the room first.
 */
using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Desktop;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>Golfers of matches that are only calculated.</summary>
public sealed class ReckonedGolferTests : BallTest
{
    public ReckonedGolferTests() => GameProgram.OpenContent(TextWriter.Null);

    public override void Dispose()
    {
        // The players go before the base class and the content are torn down.
        CPlayerManager.DeleteInGamePlayerAll();
        base.Dispose();
        Assets.Clear();
    }

    static CPlayerTeamMatch Join(NetPlayer player)
    {
        player.SetDeckInfos([new PLAY_DECK_INFO { charType = eCHAR_TYPE.D01 }]);
        RoomManager.Instance.AddPlayer(player);
        return CPlayerManager.GenerateTeamMatchInGamePlayer(player);
    }

    [Fact]
    public void A_friends_golfer_plays_with_its_gear_its_card_and_its_match_bonuses()
    {
        CPlayerTeamMatch golfer = Join(new NetPlayer { userVexaKey = 7 });
        // An empty profile gives the golfer's inborn values, so the numbers below hold nothing but
        // what was added.
        int[] born = new FriendCharacterProfile().GetTotalAbility(withSetItemEffect: false);
        golfer.SetFriendCharacterProfile(new FriendCharacterProfile
        {
            equipWoodTotalAbt = [50, 0, 0, 0, 0], equipWoodSkillCard = [0, 5, 0, 0, 0, 0, 0], otherAbt = [0, 0, 1, 0, 0],
        });
        golfer.SetBuffAbility([2, 0, 1, 0, 3]);
        golfer.SetPlayerStat();
        // Match bonuses count ten each: 50 from the wood + 2 * 10 = 70, 5 from the card, 1 + 1 *
        // 10 = 11, nothing, and 3 * 10 = 30.
        int[] help = [70, 5, 11, 0, 30];
        Assert.Equal(born.Zip(help, static (own, more) => own + more),
            Enumerable.Range(0, 5).Select(stat => golfer.GetPlayerStat((eABILITY_TYPE)stat)));
    }

    [Fact]
    public void A_golfers_team_bonus_helps_everybody_who_plays()
    {
        const int ferryCrew = 113, points = 3;
        DataLoadManager.Instance.LoadData();
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = 1 });
        CharacterSlotManager.Instance.ApplySkillFromServer(
            new CHARACTER_SKILL_INFO { charIndex = (byte)eCHAR_TYPE.D01, groupId = ferryCrew, level = points });
        int[] alone = TeamMatchManager.GetCreateCharacterStat(eCHAR_TYPE.D01);
        Assert.Equal(CharacterSlotManager.Instance.GetCharacterStat(eCHAR_TYPE.D01, skipStatType: eShowStatType.CADDIE), alone);
        // Single throws unless the five abilities get the same bonus.
        int Help(params eCHAR_TYPE[] team) =>
            TeamMatchBonus.ForOwnTeam(0, team, eCADDIE_TYPE.NONE).WithTeamAbilities().For(eCHAR_TYPE.D02, alone).Distinct().Single();
        // The second golfer is asked both times. He gains 3 while the first one is in the team,
        // and 0 without her.
        Assert.Equal((points, 0), (Help(eCHAR_TYPE.D01, eCHAR_TYPE.D02), Help(eCHAR_TYPE.D02)));
    }

    [Fact]
    public void A_caddie_singing_for_the_team_helps_everybody_who_plays_with_its_golfer()
    {
        const long fullChoir = 202060501;
        DataLoadManager.Instance.LoadData();
        CharacterSlotManager.Instance.SetCaddieInfo(
            new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P03, equipCharSlot = (byte)eCHAR_TYPE.D01, skill = [fullChoir] });
        int[] Help(params eCHAR_TYPE[] team) =>
            TeamMatchBonus.ForOwnTeam(0, team, eCADDIE_TYPE.NONE).WithTeamAbilities().For(eCHAR_TYPE.D02, new int[5]);
        Assert.Equal([0, 3, 3, 0, 0], Help(eCHAR_TYPE.D01, eCHAR_TYPE.D02));
        Assert.Equal(new int[5], Help(eCHAR_TYPE.D02));
    }

    [Fact]
    public void A_simulated_golfers_ball_lies_on_the_tee_in_sand_or_on_grass()
    {
        Lay("coll_BUNKER", toX: 60f);
        Lay("coll_FAIRWAY", fromX: 60f);
        CPlayerTeamMatch golfer = Join(new NetPlayer { userVexaKey = 7 });
        // The second point is 3 above the ball, which still makes a tee shot. Further down, 0.02
        // to the side is enough to make it none.
        golfer.SetBallPosition(new Vector3(20f, 0.001f, 0f), new Vector3(20f, 3f, 0f));
        Assert.Equal((true, BALLEXTRASTATE.BES_BUNKEREGG, false), (golfer.IsTShot(), golfer.GetBallExtraState(), golfer.m_CBall!.IsVisible));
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
        Lay("coll_BUNKER", fromX: -50f, toX: 50f, slope: slope);
        CPlayerTeamMatch golfer = Join(new NetPlayer { userVexaKey = 7 });

        var seen = new HashSet<bool>();
        // Tries speeds from 0.001 up to 0.03, so that the ball gets stuck in some drops and stays
        // on top in others.
        for (float speed = 0.001f; speed < 0.03f; speed += 0.0005f)
        {
            Ball.SetPosition(OnGround(20f) + Vector3.UnitY, false);
            Play(eCLUB_TYPE.CT_7I, new ShotLaunch(0f, -90f, 0f, speed, 0f, 0f));
            golfer.SetBallPosition(Ball.BallStoppedPosition, Vector3.Zero);
            Assert.Equal(Ball.m_bBunkerEggIn, golfer.GetBallExtraState() == BALLEXTRASTATE.BES_BUNKEREGG);
            seen.Add(Ball.m_bBunkerEggIn);
        }
        // Both outcomes must have occurred, or the comparison in the loop would have covered just
        // one of them.
        Assert.Equal(2, seen.Count);
    }
}
