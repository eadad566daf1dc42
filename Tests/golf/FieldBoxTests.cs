/*
 * Checks where the skill and item boxes of a hole appear, when a ball takes them and what the
 * round remembers afterwards. A test puts a box on a point the ball will pass, taken from the
 * predicted first bounce, the line to the cup or the recorded trace, then swings and lets Pilot
 * advance the game. Whether a box stands is read from the scene under the names SKILL and ITEM;
 * what was found is read from the player's rounding records. The engine's managers are shared
 * singletons, so settings and abilities have to be in place before the call or stroke that depends
 * on them.
 */
using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;
using Q4.GAME;

namespace Plumefrolic.Tests;

public class FieldBoxTests : GolferTest
{
    /// <summary>A rule of the weekly challenge.</summary>
    const int NoSpecialSkills = 34;

    static FieldEventConferrerManager Boxes => FieldEventConferrerManager.Instance!;

    /// <summary>
    /// The range ignores height, because the distance is measured in the XZ plane. With a drive of
    /// 200, the box must stand between 160 and 201 from the tee.
    /// </summary>
    [Fact]
    public void The_skill_box_stands_on_the_fairway_within_a_drive()
    {
        CTerrain terrain = CTerrain.Instance;
        terrain.SetSkillFieldEventSetting(1, 0);
        terrain.SetSkillFieldEvent(Golfer, isHoleStart: true);
        Vector3 box = SceneObject.Find("SKILL")!.Transform.Position;
        float drive = Golfer.GetClubDist(eCLUB_TYPE.CT_1W);
        Assert.Equal(TERRAINGROUP.TG_FAIRWAY, terrain.GetTerrainGroup(box));
        Assert.InRange(CUtil.GetDistXZ(box, terrain.m_sTShotPos), drive * 0.8f, drive + 1f);

        // The box from above is still in the scene here, so placing again with a setting of 0 has
        // to remove it, not just refrain from adding one.
        terrain.SetSkillFieldEventSetting(0, 0);
        terrain.SetSkillFieldEvent(Golfer, isHoleStart: true);
        Assert.Null(SceneObject.Find("SKILL"));
    }

    /// <summary>A ball that rests in the ring finds a skill; the next shot with it uses it up.</summary>
    [Fact]
    public void A_skill_is_found_played_and_gone()
    {
        Pilot.Step(2);
        // The ring lies on the bounce that is predicted for the current aim. Changing club, target
        // or skill between here and the swing would send the ball elsewhere.
        Boxes.SetSkill(CSimBall.Instance!.GetNonErrorFirstBoundPosition(), radiusupeffect: 2f, [SKILL.TORNADO]);
        Swing();
        WaitForRest();
        SKILL foundSkill = Assert.Single(Skills);
        // The find is compared with the skills of the hole, so it need not be the TORNADO that was
        // handed to the box.
        Assert.Contains(foundSkill, CTerrain.Instance.GetHoleSkills());
        Assert.Null(SceneObject.Find("SKILL"));

        Golfer.SetSkill(foundSkill, observeshot: false);
        Swing();
        WaitForRest();
        Assert.Empty(Skills);
    }

    /// <summary>
    /// Taking back the stroke has to undo three things: the skill in the list, the disappearance of
    /// the box and the count of finds. A counter left at 1 would credit a stroke that no longer
    /// exists.
    /// </summary>
    [Fact]
    public void A_skill_found_by_a_stroke_taken_back_can_be_found_again()
    {
        CTerrain.Instance.SetSkillFieldEventSetting(1, 0);
        CTerrain.Instance.SetSkillFieldEvent(Golfer, isHoleStart: true);
        Pilot.Step(2);
        Boxes.SetSkill(CSimBall.Instance!.GetNonErrorFirstBoundPosition(), radiusupeffect: 2f, [SKILL.TORNADO]);
        Swing();
        WaitForRest();
        Assert.Single(Skills);
        Golfer.PlayMulligan();
        Assert.Empty(Skills);
        Assert.NotNull(SceneObject.Find("SKILL"));
        Assert.Equal(0, RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mSkillGetCount);
    }

    /// <summary>
    /// The test selects HIGHSHOT alone, so ROCKETSHOT during the stroke can come from nothing but
    /// the club ability. The mulligan must then take back both the skill and its entry in the count
    /// of uses.
    /// </summary>
    [Fact]
    public void A_skill_brought_by_a_card_on_the_press_ends_with_its_stroke()
    {
        const long RocketForHighShots = 340210101;
        InGameDataManager.Instance.ClubAbilities = [ItemManager.Instance.GetAbilityData(RocketForHighShots)!];
        Golfer.SetAbility();
        Golfer.SetSkill(SKILL.HIGHSHOT, observeshot: false);
        Swing();
        Assert.True(Golfer.IsSkillUse(SKILL.ROCKETSHOT));
        WaitForRest();
        Golfer.PlayMulligan();
        Assert.Empty(Skills);
        Assert.Equal(0, RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mSkillUseCount);
    }

    /// <summary>Otherwise, it would be there again after every turn of an opponent, and each find earns points.</summary>
    [Fact]
    public void An_opened_box_disappears_even_if_the_golfer_keeps_his_old_skill()
    {
        RoundingRecord round = RoomManager.Instance.m_tMyPlayer.mRoundingRecords;
        round.AddAcquiredSpecialSkill(SKILL.BLACKHOLE, SKILL.COUNT, thishole: false);
        // The ability is made by hand and registered with ItemManager before the clubs carry it;
        // SetAbility then brings it into play.
        var ability = new AbilityData { idx = 1, effect = eABILITY_EFFECT.KEEPBLACKHOLE, value = 1f };
        ItemManager.Instance.AddAbilityData(ability, ABILITY_SOURCE.GEAR_SET);
        InGameDataManager.Instance.ClubAbilities = [ability];
        Golfer.SetAbility();
        CTerrain.Instance.SetSkillFieldEventSetting(1, 0);
        Pilot.Step(2);
        Boxes.SetSkill(CSimBall.Instance!.GetNonErrorFirstBoundPosition(), radiusupeffect: 2f, [SKILL.TORNADO]);
        Swing();
        WaitForRest();
        // One entry shows both halves of the result: the black hole was kept, and the content of
        // the box was not added beside it.
        Assert.Equal([SKILL.BLACKHOLE], Skills);
        // The setting still permits a box, so this call, made as between two turns, would bring it
        // back if its opening had been forgotten.
        CTerrain.Instance.SetSkillFieldEvent(Golfer, isHoleStart: false);
        Assert.Null(SceneObject.Find("SKILL"));
    }

    /// <summary>
    /// The setting permits a box, so its absence must come from the rule, which has to be set
    /// before the box is requested.
    /// </summary>
    [Fact]
    public void No_skill_box_appears_where_the_rules_forbid_all_its_contents()
    {
        InGameSpecialRuleManager.Instance.SetSpecialRule([NoSpecialSkills]);
        CTerrain.Instance.SetSkillFieldEventSetting(1, 0);
        CTerrain.Instance.SetSkillFieldEvent(Golfer, isHoleStart: true);
        Assert.Null(SceneObject.Find("SKILL"));
    }

    /// <summary>
    /// Looked up again at each access, so an assertion after a stroke or a mulligan sees the
    /// current list.
    /// </summary>
    static List<SKILL> Skills => RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mSpecialSkills;

    /// <summary>
    /// Works without a stroke by writing two points of the trace itself. The item stands 0.5 below
    /// the path. Point 7 is 2.5 above the item, so the stretch from 5 to 7 misses it; point 8 is
    /// 0.5 above, so the stretch from 7 to 8 takes it and its end, 8, is remembered.
    /// </summary>
    [Fact]
    public void An_item_is_taken_where_the_ball_touches_it()
    {
        Pilot.Step(2);
        Vector3 pathPoint = CSimBall.Instance!.GetNonErrorFirstBoundPosition();
        Boxes.SetItem(pathPoint - Vector3.UnitY * 0.5f);
        Boxes.StartBallMove();
        CPhysics shot = CPhysics.Instance;
        shot.m_sBallPosRecord[7] = pathPoint + Vector3.UnitY * 2f;
        shot.m_sBallPosRecord[8] = pathPoint;
        Assert.False(Boxes.RefreshSelectItem(5, 7));
        Assert.True(Boxes.RefreshSelectItem(7, 8));
        Assert.Equal(8, Boxes.ItemGetTraceIndex);
    }

    /// <summary>A player who skips the flight must still see what it has brought.</summary>
    [Fact]
    public void A_box_opens_though_its_flight_is_skipped()
    {
        Swing();
        Pilot.WaitUntil("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT
            && CPhysics.Instance.m_nBallTraceOffset > 0);
        // The box is put just below the ball's present position, so it is touched in mid-flight.
        // The wait before ensures that the trace has advanced past its start.
        Boxes.SetItem(CPhysics.Instance.m_sBallPosRecord[CPhysics.Instance.m_nBallTraceOffset] - Vector3.UnitY * 0.5f);
        Pilot.WaitUntil("its whole way is known", static () => CPhysics.Instance.m_bBallTraceEnd);
        // The box must still be there when the flight is skipped, or the wait at the end would
        // prove nothing about skipping.
        Assert.NotNull(SceneObject.Find("ITEM"));
        Golfer.ShotSkipButtonAction();
        WaitForBox();
    }

    /// <summary>
    /// Complements the test above: here the skip comes while the path is still being calculated. At
    /// 8 from the cup, the item lies 6.4 along the line.
    /// </summary>
    [Fact]
    public void A_box_on_the_skipped_rest_of_a_path_is_taken()
    {
        PlaceBall(8f);
        Pilot.Step(2);
        Boxes.SetItem(Vector3.Lerp(Golfer.m_sBallSourcePosition, Cup, 0.8f) - Vector3.UnitY * 0.5f);
        Swing();
        Pilot.WaitUntil("the ball rolls", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Assert.False(CPhysics.Instance.m_bBallTraceEnd);
        Golfer.ShotSkipButtonAction();
        // No frame passes between the skip and this check, so the skip itself has to work out the
        // remaining path and take the item.
        Assert.True(RoomManager.Instance.m_tMyPlayer.IsAcquiredFieldItemInCurrentHole());
        WaitForBox();
    }

    /// <summary>A short putt takes less time than a box needs to open.</summary>
    [Fact]
    public void A_short_putt_takes_a_box_in_its_path()
    {
        PlaceBall(3f);
        Pilot.Step(2);
        Boxes.SetItem(Vector3.Lerp(Golfer.m_sBallSourcePosition, Cup, 0.5f) - Vector3.UnitY * 0.5f);
        Swing();
        WaitForBox();
        Assert.True(RoomManager.Instance.m_tMyPlayer.IsAcquiredFieldItemInCurrentHole());
    }

    /// <summary>Otherwise, the box would be opened and paid at the end of the round.</summary>
    [Fact]
    public void A_short_putt_finds_no_box_where_there_is_none()
    {
        PlaceBall(1f);
        Pilot.Step(2);
        Swing();
        WaitForRest();
        Assert.False(RoomManager.Instance.m_tMyPlayer.IsAcquiredFieldItemInCurrentHole());
    }

    /// <summary>Otherwise, it would be found as soon as the castle has the ball, seconds before the ball comes down to it.</summary>
    [Fact]
    public void A_parcel_waits_for_the_ball_even_after_the_course_took_it()
    {
        PlacedShot.AddCourseSkill(COURSE.SKYCASTLE);
        CTerrain.Instance.SetCourseSkill();
        PlaceBall(105f);
        CPhysics shot = CPhysics.Instance;
        Swing();
        Pilot.WaitUntil("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        // Both points around the fall index must have been recorded before they are read below.
        Pilot.WaitUntil("the ball's way leads down again", () => shot.m_fCourseSkillStartTime > 0f
            && shot.m_nBallTraceOffset > GetFallIndex(shot));
        (Vector3 pointBefore, Vector3 pointAfter) = (shot.m_sBallPosRecord[GetFallIndex(shot) - 1],
            shot.m_sBallPosRecord[GetFallIndex(shot)]);
        // Extends the line through the two points down to the height of the cup, then moves the
        // result onto the terrain. From heights 12 and 10 to a cup at 0, the factor is 12 / 2 = 6
        // steps. The ball must be falling between the points, or the divisor would be zero or
        // negative.
        Boxes.SetItem(CTerrain.Instance.GetTerrainHeightPosition(pointBefore
            + (pointAfter - pointBefore) * ((pointBefore.Y - Cup.Y) / (pointBefore.Y - pointAfter.Y))));
        Pilot.WaitUntil("the castle lifts it", () => shot.GetCurTime() > shot.m_fCourseSkillStartTime + 1.5f);
        // The calculated path already knows the touch, while the box is still in the scene.
        // Finding and opening are thus separate moments.
        Assert.True(Boxes.ItemGetTraceIndex > 0);
        Assert.Equal((true, false), (SceneObject.Find("ITEM") is not null, SceneObject.Find("COURSESKILL") is not null));
        WaitForRest();
        Assert.Null(SceneObject.Find("ITEM"));

        // Turns 4.5 seconds after the castle's start into a number of trace steps. With steps of
        // 0.125 seconds, that would be 36.
        static int GetFallIndex(CPhysics shot) => shot.m_nCourseSkillStartTraceIndex + (int)(4.5f / CConst.S_UNIT_SEC);
    }

    /// <summary>
    /// Both conditions must hold in the same frame: a golfer who leaves PS_SHOT before the box is
    /// gone fails the wait.
    /// </summary>
    void WaitForBox() =>
        Pilot.WaitUntil("the box has opened", static () => SceneObject.Find("ITEM") is null && Golfer.PlayerState == PLAYERSTATE.PS_SHOT,
            10f);
}
