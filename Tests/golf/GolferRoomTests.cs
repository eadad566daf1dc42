using Engine;
using NetMessage;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The golfers of a room: who is there, whose turn it is.</summary>
public sealed class GolferRoomTests : WorldTest
{
    public GolferRoomTests()
    {
        GameProgram.OpenContent(TextWriter.Null);
        new SceneObject("CEngine").Add<CEngine>();
    }

    public override void Dispose()
    {
        CPlayerManager.DeleteInGamePlayerAll();
        base.Dispose();
        Assets.Clear();
    }

    static CPlayer AddGolfer(long key, bool isComputer = false, params eCHAR_TYPE[] deck)
    {
        NetPlayer player = key == 0 ? RoomManager.Instance.m_tMyPlayer : new NetPlayer { userVexaKey = key, aiPlayer = isComputer };
        if (deck.Length == 0) deck = [eCHAR_TYPE.D01];
        player.SetDeckInfos([.. deck.Select(type => new PLAY_DECK_INFO { charType = type })]);
        RoomManager.Instance.AddPlayer(player);
        return CPlayerManager.GenerateInGamePlayer(player);
    }

    [Fact]
    public void A_club_leaves_afterimages_on_every_hole()
    {
        ClubAfterimage afterimage = AddGolfer(0).Object.Add<ClubAfterimage>();
        Scenes.AddSource(static name => name == "NextHole" ? static () => { } : null);
        Scenes.Load("NextHole");
        Loop.Step(0.1f);
        MeshRenderer club = new SceneObject("club").Add<MeshRenderer>();
        afterimage.StartAfterimage(club.Object);
        Loop.Step(0.1f);

        Assert.Contains(Scenes.FindAll<MeshRenderer>(), static renderer => renderer is { Running: true, Object.Name: "afterImage" });
    }

    [Fact]
    public void A_participants_first_golfer_is_active_and_becomes_the_main_one_on_his_turn()
    {
        CPlayer myGolfer = AddGolfer(0);
        CPlayer other = AddGolfer(7);
        Assert.Same(myGolfer, CPlayerManager.MyPlayerInstance());
        Assert.Null(CPlayerManager.CurPlayerInstance());
        Assert.True(CPlayerManager.SetActive(other, true));
        Assert.False(CPlayerManager.SetActive(other, true));
        Assert.False(CPlayerManager.IsMyTurn());
        Assert.True(CPlayerManager.SetActive(myGolfer, true));
        Assert.Equal((true, false), (myGolfer.m_bMain, other.m_bMain));
        Assert.Equal((true, false), (myGolfer.IsShow(), other.IsShow()));
        Assert.Equal("PlayerList [Count:2][ID:0 ID:7]", CPlayerManager.MakePlayerIDLog());
    }

    /// <summary>Waiting golfers must not distract from it.</summary>
    [Fact]
    public void The_club_of_the_golfer_with_the_turn_glows_most()
    {
        CPlayer myGolfer = AddGolfer(0), other = AddGolfer(7);
        foreach (CPlayer golfer in (CPlayer[])[myGolfer, other]) golfer.LoadClub(3, 1, CLUB_EFFECT_TYPE.fire, effectlevel: 4);
        foreach (CPlayer golfer in (CPlayer[])[myGolfer, other])
        {
            CPlayerManager.SetActive(golfer, true);
            foreach (CPlayer eachGolfer in (CPlayer[])[myGolfer, other])
            {
                eachGolfer.ShowPlayerObject(true);
                eachGolfer.RefreshClubHand(eCLUB_GROUP.CG_WOODS, lefthand: true);
            }
            CPlayer waitingGolfer = ReferenceEquals(golfer, myGolfer) ? other : myGolfer;
            Assert.InRange(GetGlow(waitingGolfer), 1f, GetGlow(golfer) - 1f);
        }

        static float GetGlow(CPlayer golfer) =>
            golfer.m_sPlayerObject!.GetAllInChildren<ParticleSystem>().Sum(static sparks => sparks.Rate);
    }

    [Fact]
    public void Only_the_followed_ball_draws_a_trail()
    {
        CPlayer myGolfer = AddGolfer(0), other = AddGolfer(7);
        CPlayerManager.SetActive(myGolfer, true);
        foreach (CPlayer golfer in (CPlayer[])[myGolfer, other])
        {
            golfer.m_CBall!.EnableTrailRenderer(true, eIMPACT_ZONE.PERFECT);
            Assert.Equal(golfer.m_bMain, golfer.m_CBall.Object.Get<TrailRenderer>()!.Enabled);
        }
    }

    /// <summary>In stroke play, players don't see each other's balls, except those of recorded rivals.</summary>
    [Fact]
    public void Recorded_rivals_balls_are_visible()
    {
        AddGolfer(0);
        CPlayer other = AddGolfer(7);
        var rivalPlayer = new NetAIPlayer(-20000, "Ann", NetAIPlayer.NPC_SCORE_TYPE.eNPC_SCORE_TYPE_REPLAY);
        RoomManager.Instance.AddPlayer(rivalPlayer);
        CPlayer rival = CPlayerManager.GenerateInGamePlayer(rivalPlayer);
        foreach (CPlayer golfer in (CPlayer[])[other, rival]) golfer.m_CBall!.SetActive(true);
        Assert.Equal((false, true), (other.m_CBall!.IsVisible, rival.m_CBall!.IsVisible));
    }

    [Fact]
    public void The_view_prefers_the_player_then_people_then_computers()
    {
        AddGolfer(5, isComputer: true);
        CPlayer person = AddGolfer(6);
        Assert.Same(person, CPlayerManager.SelectWhenNoNextPlayer());
        CPlayer myGolfer = AddGolfer(0);
        Assert.Same(myGolfer, CPlayerManager.SelectWhenNoNextPlayer());
    }

    [Fact]
    public void A_participants_golfers_share_stage_and_ball_and_leave_together()
    {
        CPlayer first = AddGolfer(7);
        CPlayer second = AddGolfer(7, deck: eCHAR_TYPE.D03);
        Assert.Same(first.m_CBall, second.m_CBall);
        Assert.Same(second, CPlayerManager.GetRoomPlayerByVexaID(7, eCHAR_TYPE.D03, false));
        Assert.Equal("Players/Player_7/D03/PlayerInGame", second.Object.Path);
        CPlayerManager.DeleteInGamePlayerAll();
        Assert.True(first.Destroyed && second.Destroyed && first.m_CBall!.Destroyed);
        Assert.Null(SceneObject.Find("Players"));
        Assert.Equal("PlayerList [Count:0]", CPlayerManager.MakePlayerIDLog());
    }

    [Fact]
    public void Another_players_gear_company_and_treats_count()
    {
        const int PowerMeal = 480001;
        AddGolfer(7);
        NetPlayer other = RoomManager.Instance.GetPlayerByVexaID(7)!;
        PLAY_DECK_INFO deck = other.deckInfos[0];
        int statBefore = other.GetPlayerStat(eCHAR_TYPE.D01, isFriendChar: false)![0];
        (deck.caddie, deck.caddieAbt[0], deck.eqGearTotalAbt[0]) = (eCADDIE_TYPE.P01, 3, 120);
        (other.buffCount, other.buffInfos[0].id) = (1, PowerMeal);
        int mealBonus = PCIBuffManager.Instance.GetBuffValue(PowerMeal, eABILITY_TYPE.POWER);
        Assert.True(mealBonus > 0);
        Assert.Equal(statBefore + 3 * 10 + 120 + mealBonus * 10, other.GetPlayerStat(eCHAR_TYPE.D01, isFriendChar: false)![0]);
    }

    [Fact]
    public void A_caddie_that_likes_company_counts_its_own_sides_golfers()
    {
        const int FamilyTrick = 202070101;
        CCaddieData.Instance.Parse();
        AddGolfer(0);
        CPlayer first = AddGolfer(7);
        AddGolfer(7, deck: eCHAR_TYPE.D03);
        RoomManager.Instance.GetPlayerByVexaID(7)!.deckInfos[0].caddieSkill[0] = FamilyTrick;
        first.SetAbility();
        Assert.Equal(2 * ItemManager.Instance.GetAbilityData(FamilyTrick)!.value, first.GetAbility(eABILITY_EFFECT.CONTROL));
    }

    /// <summary>Two golfers on each side. The first of each has played par.</summary>
    [Theory]
    [InlineData(-1, 0f, 0, 9f, eRESULT.WINNER)]
    [InlineData(1, 9f, 0, 0f, eRESULT.LOSE)]
    [InlineData(0, 2f, 0, 3f, eRESULT.LOSE)]
    [InlineData(0, 2f, 0, 2f, eRESULT.DRAW)]
    public void A_side_wins_by_its_sum_and_a_tie_by_its_points(int ownScore, float ownPoints, int theirScore, float theirPoints,
        eRESULT expected)
    {
        RoomManager room = RoomManager.Instance;
        room.AddMyPlayer();
        room.AddPlayer(new NetAIPlayer(eCHAR_TYPE.D02, 1) { m_eTeamType = NetAIPlayer.NPC_TEAM_TYPE.ALLY });
        room.AddPlayer(new NetAIPlayer(eCHAR_TYPE.D03, 2));
        room.AddPlayer(new NetAIPlayer(eCHAR_TYPE.D04, 3));
        (int Score, float Points)[] results = [(0, 0f), (ownScore, ownPoints), (0, 0f), (theirScore, theirPoints)];
        foreach ((NetPlayer player, (int score, float points)) in room.Players.Zip(results))
            player.mRoundingRecords.mRecords.PushHoleRecord(new Q4.GAME.Record { mHole = 1, mScore = (sbyte)score, mBirdPoint = points });
        room.SetGameRule(eGAME_RULE.STROKE_TEAM);
        Assert.Equal(expected, room.CurGameRule!.MakeGameResult().gameResult);
    }
}
