/*
 * Checks how the swing gauge rates a press, how its cursor travels and what skills, slopes and
 * slow frames do to it. Some tests place the cursor with SetCursorTime and let CatchImpactZone
 * rate it, which leaves the result in m_eImpactZone and m_fImpactZoneRatio. Others press the shot
 * button, advance the game frame by frame and compare cursor times. The gauge is one shared
 * object, so a cursor time or terrain set by one step remains for the next until it is set again.
 */
using System.Numerics;
using Engine;
using NetMessage;

namespace Plumefrolic.Tests;

public class GaugeTests : GolferTest
{
    static CGauge Gauge => CGauge.Instance;

    /// <summary>
    /// A slope can shift the middle of the zones away from the bar's impact time, so the sum is
    /// formed anew at each access. An impact time of 1 and an offset of -0.05 give 0.95.
    /// </summary>
    static float CenterTime => CGauge.GetBarGaugeImpactTime() + Gauge.GetCenterGaugeOffsetTime();

    /// <summary>
    /// From the middle outwards, no press may be better than the one before it, and the position in a zone runs from 0 to 1.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Gauge_zones_follow_each_other_without_gaps(int side)
    {
        (eIMPACT_ZONE zone, float ratio) = (eIMPACT_ZONE.PERFECT, 0f);
        for (float timeOffset = 0f; timeOffset < Gauge.GetCenterGaugeHalfTime(); timeOffset += 0.0005f)
        {
            Gauge.SetCursorTime(CenterTime + side * timeOffset);
            Gauge.CatchImpactZone(randomgauge: false);
            // Going from PERFECT at 0.98 to NICE at 0.02 passes. Falling from 0.5 to 0.4 within a
            // zone fails, as does entering a new one at 0.3.
            if (Gauge.m_eImpactZone == zone) Assert.True(Gauge.m_fImpactZoneRatio >= ratio);
            else Assert.True(Gauge.m_eImpactZone > zone && Gauge.m_fImpactZoneRatio < 0.1f);
            (zone, ratio) = (Gauge.m_eImpactZone, Gauge.m_fImpactZoneRatio);
        }
        // Without this, a walk that stayed in PERFECT would pass, too.
        Assert.Equal(eIMPACT_ZONE.MISS, zone);
    }

    /// <summary>The edge of a zone belongs to the next one.</summary>
    [Theory]
    [InlineData(eIMPACT_ZONE.PERFECT, eIMPACT_ZONE.NICE)]
    [InlineData(eIMPACT_ZONE.NICE, eIMPACT_ZONE.GOOD)]
    [InlineData(eIMPACT_ZONE.GOOD, eIMPACT_ZONE.NORMAL)]
    public void A_zones_end_is_outside_it(eIMPACT_ZONE zone, eIMPACT_ZONE next)
    {
        foreach ((float timeOffset, eIMPACT_ZONE expected) in ((float, eIMPACT_ZONE)[])[(-0.0005f, zone), (0.0005f, next)])
        {
            // The offset counts outwards. With a half time of 0.03, the presses are 0.0295 and
            // 0.0305 before the middle: just inside the zone, then just outside.
            Gauge.SetCursorTime(CenterTime - Gauge.GetImpactZoneHalfTime(zone) - timeOffset);
            Gauge.CatchImpactZone(randomgauge: false);
            Assert.Equal(expected, Gauge.m_eImpactZone);
        }
    }

    /// <summary>The cursor can only be stopped on its way back, and each way there and back without a press is counted.</summary>
    [Fact]
    public void The_cursor_is_stopped_on_its_way_back()
    {
        Gauge.SetGaugeRunState(true);
        Gauge.ResetGaugeShuttleCount();
        (bool isReturning, float farthest, int stoppableFrames) = (false, 0f, 0);
        // Ends after one way there and back. The limit of 1000 frames, about 17 seconds, lets a
        // cursor that stands still fail below instead of looping forever.
        for (int frame = 0; Gauge.GetGaugeShuttleCount() == 0 && frame < 1000; frame++)
        {
            float before = Gauge.GetCursorTime();
            Gauge.UpdateGaugeTime(1f / 60f, test: false);
            // Stays true once the cursor has turned, so a stoppable frame before the turn is
            // noticed.
            isReturning |= Gauge.GetCursorTime() < before;
            farthest = MathF.Max(farthest, Gauge.GetCursorTime());
            if (!Gauge.IsGaugeShotAble()) continue;
            stoppableFrames++;
            Assert.True(isReturning);
        }
        Assert.True(stoppableFrames > 5);
        // The turning point lies five half widths beyond the middle: with a middle of 1 and a half
        // width of 0.2, at 2. The tolerance absorbs the distance covered in one frame.
        Assert.Equal(CenterTime + 5f * Gauge.GetCenterGaugeHalfTime(), farthest, 0.2f);
        Assert.Equal(1, Gauge.GetGaugeShuttleCount());
    }

    /// <summary>On a machine with twelve frames a second, the cursor has moved on by half the gauge when a press is read.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void A_press_counts_where_the_player_saw_the_cursor(bool isKey, int unseenFrames)
    {
        const float SlowFrame = 1f / 12f;
        Golfer.ShotButtonAction();
        List<float> cursorTimes = [];
        // On the way back the time decreases, so this stops at the first stoppable frame at or
        // before the middle.
        while (!Gauge.IsGaugeShotAble() || Gauge.GetCursorTime() > CenterTime)
        {
            Loop.Step(SlowFrame);
            cursorTimes.Add(Gauge.GetCursorTime());
        }
        Input.Device = new LatePress(isKey, unseenFrames);
        Loop.Step(SlowFrame);
        Assert.True(Golfer.PlayerState > pv.PLAYERSTATE.PS_ACCURACY);
        // Counts back from the last recorded frame. After 1.2, 1.1 and 1.0, one unseen frame means
        // 1.1 and two mean 1.2.
        Assert.Equal(cursorTimes[^(1 + unseenFrames)], Gauge.m_fImpactTime, 1e-4f);
    }

    /// <summary>
    /// A frame of 0.6 seconds may move the cursor about as far as one of 0.1. If the whole time
    /// counted, the ratio would be near 6. The last measurement shows that the lost time is not
    /// made up afterwards.
    /// </summary>
    [Fact]
    public void The_cursor_resumes_where_it_stood_while_the_machine_was_busy()
    {
        Golfer.ShotButtonAction();
        Pilot.WaitUntil("the cursor comes back", static () => Gauge.m_bGaugeMoveRight);
        Pilot.WaitSeconds(0.7f);
        float usualMovement = MeasureMovement(0.1f);
        Assert.InRange(MeasureMovement(0.6f) / usualMovement, 0.5f, 1.5f);
        Assert.InRange(MeasureMovement(0.1f) / usualMovement, 0.5f, 1.5f);

        // Positive because the cursor is on its way back, where its time decreases.
        static float MeasureMovement(float frame)
        {
            float before = Gauge.GetCursorTime();
            Loop.Step(frame);
            return before - Gauge.GetCursorTime();
        }
    }

    /// <summary>
    /// Reports a new press at every poll, so a test should advance a single frame with it. The
    /// button must be in the scene when the device is created, even for a key press.
    /// </summary>
    sealed class LatePress(bool isKey, int unseenFrames) : IInputDevice
    {
        readonly Vector2 button = UISpace.GetCenterPixel((UIRect)SceneObject.Find("BTN_SHOT")!.Transform);

        public void Poll(InputState state)
        {
            state.FramesSincePress = unseenFrames;
            if (isKey) state.Pressed.Add(Key.Space);
            else state.Touches.Add(new Touch(0, button, Vector2.Zero, TouchPhase.Began));
        }
    }

    /// <summary>The mini game on the download screen draws its zones around the middle, wherever the last round's ball lay.</summary>
    [Fact]
    public void The_mini_game_is_level_after_a_round_on_a_slope()
    {
        // Circles the cup, one radian and one unit farther at each attempt, until the ground tilts
        // the gauge noticeably.
        for (int attempt = 0; MathF.Abs(Gauge.GetCenterGaugeOffsetTime()) < 0.01f && attempt < 100; attempt++)
        {
            (float sin, float cos) = MathF.SinCos(attempt);
            Golfer.SetPosition(CTerrain.Instance.GetTerrainHeightPosition(Cup + new Vector3(sin, 0f, cos) * (10f + attempt)));
            Golfer.Reset();
            Gauge.SetSlope();
        }
        // On level ground, the rest of the test would pass without proving anything.
        Assert.True(MathF.Abs(Gauge.GetCenterGaugeOffsetTime()) >= 0.01f);
        Gauge.SetPatchMiniGame();
        foreach (int side in (int[])[-1, 1])
        {
            // Measured from the bar's impact time without the offset. If the slope's shift
            // remained, the zone would lie off to one side.
            Gauge.SetCursorTime(CGauge.GetBarGaugeImpactTime() + side * 0.045f);
            Gauge.CatchImpactZone(randomgauge: false);
            Assert.Equal(eIMPACT_ZONE.PERFECT, Gauge.m_eImpactZone);
        }
    }

    /// <summary>More power makes the gauge harder, and a skill for the rough makes it almost like on the fairway.</summary>
    [Fact]
    public void Skills_have_their_price_on_the_gauge()
    {
        (float niceHalfTime, float step) = (Gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.NICE), MeasureStep());
        Golfer.SetSkill(SKILL.OVERSWINGSHOT, observeshot: false);
        Assert.True(Gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.NICE) < niceHalfTime);
        Assert.Equal(step * 1.15f, MeasureStep(), 1e-4f);

        (Golfer.m_eBallTerrainGroup, Golfer.m_eBallTerrainType) = (pv.TERRAINGROUP.TG_HEAVYROUGH, eTERRAIN_TYPE.HEAVYROUGH);
        // Removes the first skill, so that it doesn't distort the comparison in the rough.
        Golfer.ResetSkill();
        Golfer.SetPosition(Cup);
        Gauge.SetGaugeTerrainType();
        float distancePercent = Gauge.GetMaxDistPercent(eIMPACT_ZONE.PERFECT);
        Golfer.SetSkill(SKILL.ROUGHSHOT, observeshot: true);
        Assert.InRange(Gauge.GetMaxDistPercent(eIMPACT_ZONE.PERFECT), distancePercent + 10f, 100f);

        static float MeasureStep()
        {
            Gauge.ResetGaugeTime();
            // The left side is evaluated first. The difference is the length of a step because a
            // trial update returns the new time without moving the cursor.
            return Gauge.UpdateGaugeTime(0.1f, test: true) - Gauge.GetCursorTime();
        }
    }
}
