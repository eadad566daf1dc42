using System.Numerics;
using NetMessage;
using pv;

namespace Plumefrolic.Tests;

/// <summary>A practice round, in which every shape can be chosen that the lie allows.</summary>
public sealed class ShapedShotTests : GolferTest
{
    /// <summary>Only wedges are played from sand, and no draw is possible with a wedge.</summary>
    [Fact]
    public void A_shape_without_a_club_is_refused()
    {
        PlaceBall(60f);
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
        PlaceBall(150f);
        Golfer.SetClubUp();
        Golfer.SetSkill(SKILL.CHIPSHOT, observeshot: false);
        Assert.InRange(CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, Target.AimPosition), 0f, Golfer.GetClubDist() + 0.01f);
    }

    /// <summary>The shortest wedge reaches far beyond a near cup. Nobody putts that far, and Homecoming waits at the cup.</summary>
    [Theory]
    [InlineData(10f, SKILL.BLACKHOLE, false, false)]
    [InlineData(25f, SKILL.BLACKHOLE, false, true)]
    [InlineData(25f, SKILL.TROUBLEMASTER, true, true)]
    public void Choosing_and_cancelling_a_special_skill_use_the_clubs_full_reach(float distance, SKILL skill, bool hasFullReach,
        bool hasFullReachAfter)
    {
        PlaceBall(distance);
        float usualDistance = AimDistance;
        Golfer.SetSkill(skill, observeshot: true);
        Assert.Equal(hasFullReach ? Golfer.GetClubDist() : usualDistance, AimDistance, 0.01f);
        Golfer.CancelSkill(skill);
        Assert.Equal(hasFullReachAfter ? Golfer.GetClubDist() : usualDistance, AimDistance, 0.01f);
    }

    /// <summary>A player who only tries the shape of a long club must get the wedge back, even if it wasn't the usual one.</summary>
    [Theory]
    [InlineData(25f, eCLUB_TYPE.CT_SW)]
    [InlineData(25f, eCLUB_TYPE.CT_AW)]
    [InlineData(105f, eCLUB_TYPE.CT_PW)]
    public void Cancelling_a_shape_restores_club_and_aim(float distance, eCLUB_TYPE chosenClub)
    {
        PlaceBall(distance);
        while (Golfer.m_eClubType != chosenClub) _ = Golfer.m_eClubType > chosenClub ? Golfer.SetClubUp() : Golfer.SetClubDown();
        (eCLUB_TYPE club, Vector3 aim) = (Golfer.m_eClubType, Target.AimPosition);
        Golfer.SetSkill(SKILL.DRAWSHOT, observeshot: true);
        Golfer.SetSkill(SKILL.LOWSHOT, observeshot: true);
        foreach (float degrees in (float[])[5f, -5f]) Target.Instance!.RotateTarget(degrees);
        Golfer.CancelSkill(SKILL.LOWSHOT);
        Assert.Equal(club, Golfer.m_eClubType);
        Assert.InRange(Vector3.Distance(aim, Target.AimPosition), 0f, 0.01f);
    }

    [Fact]
    public void Another_shape_for_the_same_clubs_keeps_the_chosen_one()
    {
        PlaceBall(40f);
        Golfer.SetSkill(SKILL.DRAWSHOT, observeshot: true);
        Golfer.SetClubUp();
        eCLUB_TYPE chosenClub = Golfer.m_eClubType;
        Golfer.SetSkill(SKILL.LOWSHOT, observeshot: true);
        Assert.Equal(chosenClub, Golfer.m_eClubType);
    }

    /// <summary>
    /// The iron came with the shape, and must go with it even if the aim has moved since, unless the player has chosen another club.
    /// </summary>
    [Theory]
    [InlineData("skill", eCLUB_TYPE.CT_SW)]
    [InlineData("club", eCLUB_TYPE.CT_8I)]
    [InlineData("aim", eCLUB_TYPE.CT_SW)]
    public void Cancelling_a_shape_after_a_new_aim_keeps_a_club_for_the_near_target(string change, eCLUB_TYPE club)
    {
        PlaceBall(change == "aim" ? 130f : 40f);
        Golfer.SetSkill(SKILL.DRAWSHOT, observeshot: true);
        if (change == "skill") Golfer.SetSkill(SKILL.BLACKHOLE, observeshot: true);
        else if (change == "club") Golfer.SetClubUp();
        else Golfer.AimAt(Vector3.Lerp(Golfer.m_sBallSourcePosition, Cup, 0.3f));
        Golfer.CancelSkill(SKILL.DRAWSHOT);
        Assert.Equal(club, Golfer.m_eClubType);
        Assert.InRange(AimDistance, 38f, 41f);
    }

    /// <summary>Some caddies make golfers stronger while they use a skill. Without it, the place needs the next longer club.</summary>
    [Fact]
    public void Cancelling_a_skill_keeps_the_players_aim()
    {
        AddDrumroll();
        PlaceBall(260f);
        Golfer.SetSkill(SKILL.DRAWSHOT, observeshot: true);
        Golfer.SetClubDown();
        Golfer.AimAt(Vector3.Lerp(Golfer.m_sBallSourcePosition, Target.AimPosition, 0.99f));
        Vector3 aimBefore = Target.AimPosition;
        Golfer.CancelSkill(SKILL.DRAWSHOT);
        Assert.InRange(CUtil.GetDistXZ(aimBefore, Target.AimPosition), 0f, 0.01f);
    }

    /// <summary>
    /// A club's full reach is never a round number of metres, and a millimetre more must not require the next longer one.
    /// </summary>
    [Fact]
    public void Cancelling_a_skill_keeps_the_players_club()
    {
        AddDrumroll();
        foreach (float distance in (float[])[222f, 231f, 243f, 260f])
        {
            PlaceBall(distance);
            while (Golfer.SetClubDown())
            {
                eCLUB_TYPE chosenClub = Golfer.m_eClubType;
                Golfer.SetSkill(SKILL.DRAWSHOT, observeshot: true);
                Golfer.CancelSkill(SKILL.DRAWSHOT);
                Assert.Equal((chosenClub, 100f), (Golfer.m_eClubType, MathF.Round(Target.Instance!.m_fPinRatio * 100f, 2)));
            }
        }
    }

    /// <summary>Adds a caddie's trick that makes golfers stronger while they use a skill.</summary>
    static void AddDrumroll()
    {
        const long Drumroll = 202200501;
        Q4.InGameDataManager.Instance.ClubAbilities = [Q4.ItemManager.Instance.GetAbilityData(Drumroll)!];
        Golfer.SetAbility();
    }

    [Fact]
    public void A_special_skill_on_the_tee_is_aimed_at_the_drivers_reach_in_the_same_direction()
    {
        Vector3 ball = Golfer.m_sBallSourcePosition, aimBefore = Vector3.Lerp(ball, Target.AimPosition, 0.8f);
        Target.Instance!.SetPosition(aimBefore);
        Golfer.SetSkill(SKILL.WINDBREAKER, observeshot: true);
        Assert.Equal(Golfer.GetClubDist(eCLUB_TYPE.CT_1W), AimDistance, 0.01f);
        Assert.Equal(1f, Vector3.Dot(BallMaths.UnitXZ(aimBefore - ball), BallMaths.UnitXZ(Target.AimPosition - ball)), 0.0001f);
    }

    /// <summary>Where no club reaches the cup, everything that the tee adds is wanted.</summary>
    [Fact]
    public void A_springy_tee_sends_the_drive_farther()
    {
        float GetAimDistance() => CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, Target.AimPosition);
        float distanceBefore = GetAimDistance();
        Q4.SpendItemData tee = Q4.ItemManager.Instance.GetSpendItem(eSPEND_TYPE.TEE)!;
        Golfer.SetSpendItem(tee);
        Assert.Equal(eCLUB_TYPE.CT_1W, Golfer.m_eClubType);
        Assert.InRange(GetAimDistance(), distanceBefore + tee.itemValue - 0.6f, distanceBefore + tee.itemValue);
    }

    /// <summary>The tee is used to carry the water in front of which the golfer would stop.</summary>
    [Fact]
    public void A_springy_tee_aims_the_drive_beyond_the_usual_landing_place()
    {
        LoadDoglegHole();
        float usualDistance = AimDistance;
        Golfer.SetSpendItem(Q4.ItemManager.Instance.GetSpendItem(eSPEND_TYPE.TEE)!);
        Assert.True(AimDistance > usualDistance + 1f);
        Assert.Equal(Golfer.GetClubDist(), AimDistance, 0.01f);
    }

    /// <summary>From the tee, only the skill makes the cup worth a try, especially where the fairway leads elsewhere.</summary>
    [Theory]
    [InlineData(5, SKILL.COUNT)]
    [InlineData(4, SKILL.WINDBREAKER)]
    public void Cancelling_a_cup_skill_on_the_tee_aims_at_the_fairway_again(byte hole, SKILL nextSkill)
    {
        LoadDoglegHole(hole);
        Q4.SpendItemData tee = Q4.ItemManager.Instance.GetSpendItem(eSPEND_TYPE.TEE)!;
        tee.itemValue = 150f; // the cup is within reach
        Golfer.SetSpendItem(tee);
        (eCLUB_TYPE club, Vector3 fairway) = (Golfer.m_eClubType, Target.AimPosition);
        Golfer.SetSkill(SKILL.TORNADO, observeshot: true);
        Assert.InRange(CUtil.GetDistXZ(Cup, Target.AimPosition), 0f, 0.1f);
        if (nextSkill == SKILL.COUNT) Golfer.CancelSkill(SKILL.TORNADO);
        else Golfer.SetSkill(nextSkill, observeshot: true);
        Assert.Equal((club, 0f), (Golfer.m_eClubType, MathF.Round(CUtil.GetDistXZ(fairway, Target.AimPosition))));
    }

    /// <summary>It must not matter which of the two the player chooses first, nor whether the tee is needed for it.</summary>
    /// <param name="reach">The reach of the golfer's driver, in metres.</param>
    [Theory]
    [InlineData(4, 200, 150f)]
    [InlineData(1, 344, 12f)]
    public void A_cup_skill_with_a_springy_tee_is_aimed_at_the_cup(byte hole, short reach, float teeBonus)
    {
        LoadDoglegHole(hole);
        Golfer.Stats.SetPlayerStateOverwrite((short)(reach * 10), 2000, 2000, 2000, 2000);
        Golfer.Reset();
        Golfer.SetSkill(SKILL.TORNADO, observeshot: true);
        Q4.SpendItemData teeItem = Q4.ItemManager.Instance.GetSpendItem(eSPEND_TYPE.TEE)!;
        teeItem.itemValue = teeBonus;
        Golfer.SetSpendItem(teeItem);
        Assert.InRange(CUtil.GetDistXZ(Cup, Target.AimPosition), 0f, 0.1f);
    }

    static float AimDistance => CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, Target.AimPosition);

    /// <summary>Loads a hole where the fairway has no room for the driver's full reach.</summary>
    void LoadDoglegHole(byte hole = 5)
    {
        CEngine.Instance!.LoadHole(hole);
        Pilot.WaitUntil("the next hole is shown", static () => Golfer.PlayerState == PLAYERSTATE.PS_INTRO, 60f);
        WaitForRest();
    }
}
