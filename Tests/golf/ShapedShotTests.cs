using System.Numerics;
using NetMessage;
using pv;

namespace Plumefrolic.Tests;

/// <summary>A practice round, where every shape may be chosen that the lie allows.</summary>
public sealed class ShapedShotTests : GolferTest
{
    /// <summary>Out of the sand only wedges are played, and nobody draws with a wedge.</summary>
    [Fact]
    public void A_shape_without_a_club_is_refused()
    {
        LayBall(60f);
        (Golfer.m_eBallTerrainType, Golfer.m_eBallTerrainGroup) = (eTERRAIN_TYPE.BUNKER, TERRAINGROUP.TG_BUNKER);
        Assert.Equal((false, true), (Golfer.IsSkillAbleTerrain(SKILL.DRAWSHOT), Golfer.IsSkillAbleTerrain(SKILL.HIGHSHOT)));
        Golfer.SetSkill(SKILL.TROUBLEMASTER, observeshot: false);
        Golfer.SetSkill(SKILL.DRAWSHOT, observeshot: false);
        Assert.True(Golfer.IsSkillUse(SKILL.DRAWSHOT));
        Golfer.CancelSkill(SKILL.TROUBLEMASTER);
        Assert.False(Golfer.IsSkillUse());
    }

    [Fact]
    public void The_aim_stays_within_reach_of_the_skills_club()
    {
        LayBall(150f);
        Golfer.SetClubUp();
        Golfer.SetSkill(SKILL.CHIPSHOT, observeshot: false);
        Assert.InRange(CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, Target.PinPosition), 0f, Golfer.GetClubDist() + 0.01f);
    }

    /// <summary>The shortest wedge reaches far past a cup that is near. Nobody putts so far, and Homecoming waits at the cup.</summary>
    [Theory]
    [InlineData(10f, SKILL.BLACKHOLE, false, false)]
    [InlineData(25f, SKILL.BLACKHOLE, false, true)]
    [InlineData(25f, SKILL.TROUBLEMASTER, true, true)]
    public void A_special_skill_and_its_way_back_ask_for_all_of_the_club(float distance, SKILL skill, bool isFar, bool isFarAfter)
    {
        LayBall(distance);
        float usual = Aimed;
        Golfer.SetSkill(skill, observeshot: true);
        Assert.Equal(isFar ? Golfer.GetClubDist() : usual, Aimed, 0.01f);
        Golfer.CancelSkill(skill);
        Assert.Equal(isFarAfter ? Golfer.GetClubDist() : usual, Aimed, 0.01f);
    }

    /// <summary>
    /// A player who only tries what a long club's shape would do stands there again with his wedge, also if that was another than the usual
    /// one.
    /// </summary>
    [Theory]
    [InlineData(25f, eCLUB_TYPE.CT_SW)]
    [InlineData(25f, eCLUB_TYPE.CT_AW)]
    [InlineData(105f, eCLUB_TYPE.CT_PW)]
    public void A_shape_taken_back_leaves_club_and_aim_as_they_were(float distance, eCLUB_TYPE chosen)
    {
        LayBall(distance);
        while (Golfer.m_eClubType != chosen) _ = Golfer.m_eClubType > chosen ? Golfer.SetClubUp() : Golfer.SetClubDown();
        (eCLUB_TYPE club, Vector3 aim) = (Golfer.m_eClubType, Target.PinPosition);
        Golfer.SetSkill(SKILL.DRAWSHOT, observeshot: true);
        Golfer.SetSkill(SKILL.LOWSHOT, observeshot: true);
        foreach (float degrees in (float[])[5f, -5f]) Target.Instance!.RotateTarget(degrees);
        Golfer.CancelSkill(SKILL.LOWSHOT);
        Assert.Equal(club, Golfer.m_eClubType);
        Assert.InRange(Vector3.Distance(aim, Target.PinPosition), 0f, 0.01f);
    }

    [Fact]
    public void Another_shape_for_the_same_clubs_leaves_the_chosen_one_in_hand()
    {
        LayBall(40f);
        Golfer.SetSkill(SKILL.DRAWSHOT, observeshot: true);
        Golfer.SetClubUp();
        eCLUB_TYPE chosen = Golfer.m_eClubType;
        Golfer.SetSkill(SKILL.LOWSHOT, observeshot: true);
        Assert.Equal(chosen, Golfer.m_eClubType);
    }

    /// <summary>The iron was the shape's, also if the aim has moved since, unless the player has taken another himself.</summary>
    [Theory]
    [InlineData("skill", eCLUB_TYPE.CT_SW)]
    [InlineData("club", eCLUB_TYPE.CT_8I)]
    [InlineData("aim", eCLUB_TYPE.CT_SW)]
    public void A_shape_that_is_taken_back_after_another_aim_leaves_the_club_for_a_near_place(string change, eCLUB_TYPE club)
    {
        LayBall(change == "aim" ? 130f : 40f);
        Golfer.SetSkill(SKILL.DRAWSHOT, observeshot: true);
        if (change == "skill") Golfer.SetSkill(SKILL.BLACKHOLE, observeshot: true);
        else if (change == "club") Golfer.SetClubUp();
        else Golfer.TakeAim(Vector3.Lerp(Golfer.m_sBallSourcePosition, Cup, 0.3f));
        Golfer.CancelSkill(SKILL.DRAWSHOT);
        Assert.Equal(club, Golfer.m_eClubType);
        Assert.InRange(Aimed, 38f, 41f);
    }

    /// <summary>Some caddies make golfers stronger with a skill. Without it, the place takes the next longer club.</summary>
    [Fact]
    public void A_player_who_takes_a_skill_back_still_aims_where_he_wanted()
    {
        BringDrumroll();
        LayBall(260f);
        Golfer.SetSkill(SKILL.DRAWSHOT, observeshot: true);
        Golfer.SetClubDown();
        Golfer.TakeAim(Vector3.Lerp(Golfer.m_sBallSourcePosition, Target.PinPosition, 0.99f));
        Vector3 wanted = Target.PinPosition;
        Golfer.CancelSkill(SKILL.DRAWSHOT);
        Assert.InRange(CUtil.GetDistXZ(wanted, Target.PinPosition), 0f, 0.01f);
    }

    /// <summary>All of a club is never exactly so many metres, and a millimetre more must not take the next longer one.</summary>
    [Fact]
    public void A_player_who_takes_a_skill_back_still_holds_the_club_that_he_chose()
    {
        BringDrumroll();
        foreach (float away in (float[])[222f, 231f, 243f, 260f])
        {
            LayBall(away);
            while (Golfer.SetClubDown())
            {
                eCLUB_TYPE chosen = Golfer.m_eClubType;
                Golfer.SetSkill(SKILL.DRAWSHOT, observeshot: true);
                Golfer.CancelSkill(SKILL.DRAWSHOT);
                Assert.Equal((chosen, 100f), (Golfer.m_eClubType, MathF.Round(Target.Instance!.m_fPinRatio * 100f, 2)));
            }
        }
    }

    /// <summary>A caddie with whom golfers are stronger as long as they use a skill.</summary>
    static void BringDrumroll()
    {
        const long Drumroll = 202200501;
        Q4.InGameDataManager.Instance.ClubAbilities = [Q4.ItemManager.Instance.GetAbilityData(Drumroll)!];
        Golfer.SetAbility();
    }

    [Fact]
    public void From_the_tee_a_special_skill_is_aimed_as_far_as_the_driver_reaches_in_the_same_direction()
    {
        Vector3 ball = Golfer.m_sBallSourcePosition, before = Vector3.Lerp(ball, Target.PinPosition, 0.8f);
        Target.Instance!.SetPosition(before);
        Golfer.SetSkill(SKILL.WINDBREAKER, observeshot: true);
        Assert.Equal(Golfer.GetClubDist(eCLUB_TYPE.CT_1W), Aimed, 0.01f);
        Assert.Equal(1f, Vector3.Dot(BallMaths.UnitXZ(before - ball), BallMaths.UnitXZ(Target.PinPosition - ball)), 0.0001f);
    }

    /// <summary>Where no club reaches the cup, all that it adds is wanted.</summary>
    [Fact]
    public void A_springy_tee_sends_the_drive_farther()
    {
        float Aim() => CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, Target.PinPosition);
        float before = Aim();
        Q4.SpendItemData tee = Q4.ItemManager.Instance.GetSpendItem(eSPEND_TYPE.TEE)!;
        Golfer.SetSpendItem(tee);
        Assert.Equal(eCLUB_TYPE.CT_1W, Golfer.m_eClubType);
        Assert.InRange(Aim(), before + tee.itemValue - 0.6f, before + tee.itemValue);
    }

    /// <summary>The tee is there to carry the water before which the golfer would stop.</summary>
    [Fact]
    public void With_a_springy_tee_the_drive_is_aimed_beyond_where_the_hole_has_room()
    {
        GoToBend();
        float usual = Aimed;
        Golfer.SetSpendItem(Q4.ItemManager.Instance.GetSpendItem(eSPEND_TYPE.TEE)!);
        Assert.True(Aimed > usual + 1f);
        Assert.Equal(Golfer.GetClubDist(), Aimed, 0.01f);
    }

    /// <summary>From the tee, only the skill makes it worth a try, the more so where the fairway leads elsewhere.</summary>
    [Theory]
    [InlineData(5, SKILL.COUNT)]
    [InlineData(4, SKILL.WINDBREAKER)]
    public void A_player_who_takes_a_skill_for_the_cup_back_on_the_tee_aims_at_the_fairway_again(byte hole, SKILL instead)
    {
        GoToBend(hole);
        Q4.SpendItemData tee = Q4.ItemManager.Instance.GetSpendItem(eSPEND_TYPE.TEE)!;
        tee.itemValue = 150f; // the cup is within reach
        Golfer.SetSpendItem(tee);
        (eCLUB_TYPE club, Vector3 fairway) = (Golfer.m_eClubType, Target.PinPosition);
        Golfer.SetSkill(SKILL.TORNADO, observeshot: true);
        Assert.InRange(CUtil.GetDistXZ(Cup, Target.PinPosition), 0f, 0.1f);
        if (instead == SKILL.COUNT) Golfer.CancelSkill(SKILL.TORNADO);
        else Golfer.SetSkill(instead, observeshot: true);
        Assert.Equal((club, 0f), (Golfer.m_eClubType, MathF.Round(CUtil.GetDistXZ(fairway, Target.PinPosition))));
    }

    /// <summary>It doesn't matter which of them the player takes first, nor whether he needs the tee for it.</summary>
    /// <param name="reach">Metres of the golfer's driver.</param>
    [Theory]
    [InlineData(4, 200, 150f)]
    [InlineData(1, 344, 12f)]
    public void A_player_who_has_a_skill_for_the_cup_aims_there_with_a_springy_tee(byte hole, short reach, float tee)
    {
        GoToBend(hole);
        Golfer.Stats.SetPlayerStateOverwrite((short)(reach * 10), 2000, 2000, 2000, 2000);
        Golfer.Reset();
        Golfer.SetSkill(SKILL.TORNADO, observeshot: true);
        Q4.SpendItemData thing = Q4.ItemManager.Instance.GetSpendItem(eSPEND_TYPE.TEE)!;
        thing.itemValue = tee;
        Golfer.SetSpendItem(thing);
        Assert.InRange(CUtil.GetDistXZ(Cup, Target.PinPosition), 0f, 0.1f);
    }

    static float Aimed => CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, Target.PinPosition);

    /// <summary>The fairway has no room there for all that the driver reaches.</summary>
    void GoToBend(byte hole = 5)
    {
        CEngine.Instance!.LoadHole(hole);
        Pilot.Until("the next hole is shown", static () => Golfer.PlayerState == PLAYERSTATE.PS_INTRO, 60f);
        WaitForRest();
    }
}
