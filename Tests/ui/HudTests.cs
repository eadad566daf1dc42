/*
 * Tests the round's on-screen display in two ways. Some tests create a prefab under MainCanvas,
 * drive its widget through public calls and read back the anchors, active flags or text that
 * result. The others call static functions that turn game values into a word, angle, text or list
 * of rows, and need no scene. Unqualified names such as OB or FAIL are eImageTextType members,
 * brought in by the static using.
 */
using System.Numerics;
using Engine;
using NetMessage;
using static Plumefrolic.eImageTextType;

namespace Plumefrolic.Tests;

public sealed class HudTests : WidgetTest
{
    /// <summary>
    /// A slope moves the zones without resizing them: at 0.1 both edges shift left by 0.032, and
    /// the width stays 0.032.
    /// </summary>
    [Theory]
    [InlineData(0f, 0.804f, 0.836f)]
    [InlineData(0.1f, 0.772f, 0.804f)]
    public void The_gauge_draws_its_zones_where_a_press_is_judged(float slope, float left, float right)
    {
        UICurveGauge gaugeView = CreateGauge();
        gaugeView.SetImpactTime(0.5f, slope, 0.05f, 0.15f, 0.2f, 0.3f);
        Assert.Equal((left, right), (MathF.Round(gaugeView.m_sPerfect.AnchorMin.X, 3), MathF.Round(gaugeView.m_sPerfect.AnchorMax.X, 3)));

        // The cursor's own place at the middle of the zones.
        gaugeView.SetCursorPercent((0f - slope) * 100f / 0.5f * 0.5f + 50f);
        float width = ((UIRect)gaugeView.Transform).Size.X;
        // AnchoredPosition is in canvas units from the centre, while anchors are fractions from
        // the left edge, hence the division by width and the added 0.5.
        Assert.Equal((left + right) / 2f, gaugeView.m_sCursor.AnchoredPosition.X / width + 0.5f, 3);
    }

    /// <summary>
    /// The percentages run from -200 to 100, not from 0. Across the cases x grows by 1.36 per
    /// percent: 175 percent below 100 gives 204 - 238 = -34.
    /// </summary>
    [Theory]
    [InlineData(100f, 204f, 0f, 0f)]
    [InlineData(-75f, -34f, 9.5f, -7.5f)]
    [InlineData(-200f, -204f, 57f, -28f)]
    public void The_cursor_follows_the_gauges_bend_and_tilts(float percent, float x, float y, float angle)
    {
        UICurveGauge gaugeView = CreateGauge();
        gaugeView.SetCursorPercent(percent);
        Assert.True(Vector2.Distance(new Vector2(x, y), gaugeView.m_sCursor.AnchoredPosition) < 0.01f,
            $"{gaugeView.m_sCursor.AnchoredPosition}");
        // A tilt to the negative side is read back as a positive angle, so -7.5 is expected as
        // 352.5.
        Assert.Equal((angle + 360f) % 360f, gaugeView.m_sCursor.LocalEuler.Z, 2);
    }

    /// <summary>The perfect zone never leaves the nice one, however much the ground slopes.</summary>
    [Theory]
    [InlineData(typeof(UICenterGauge), 0.5f)]
    [InlineData(typeof(UICenterGauge2), 0.5f)]
    [InlineData(typeof(UICurveGauge3), 0.6f)]
    [InlineData(typeof(UIHalfcircleGauge), 0.5f)]
    public void Gauges_with_a_middle_keep_each_zone_inside_the_next(Type gaugeType, float slope)
    {
        // The exact type is compared because these gauges share the base UICurveGauge, and Single
        // also fails if the prefab holds two of one type.
        UICurveGauge gaugeView = ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_InGame")!.Create(MainCanvas)
            .GetAllInChildren<UICurveGauge>(includeHidden: true).Single(gauge => gauge.GetType() == gaugeType);
        gaugeView.SetImpactTime(0.5f, slope, 0.05f, 0.15f, 0.2f, 0.3f);
        // Both edges are checked against both ends of the nice zone, since a steep slope could
        // push either one out. InRange accepts an edge that just touches.
        Assert.InRange(gaugeView.m_sPerfect.AnchorMin.X, gaugeView.m_sNice.AnchorMin.X, gaugeView.m_sNice.AnchorMax.X);
        Assert.InRange(gaugeView.m_sPerfect.AnchorMax.X, gaugeView.m_sNice.AnchorMin.X, gaugeView.m_sNice.AnchorMax.X);
    }

    /// <summary>
    /// Takes the first gauge found in the prefab, including hidden ones, so reordering the gauges
    /// there can change which one the tests measure.
    /// </summary>
    UICurveGauge CreateGauge()
    {
        SceneObject screen = ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_InGame")!.Create(MainCanvas);
        return screen.GetInChildren<UICurveGauge>(includeHidden: true)!;
    }

    /// <summary>A stroke hides the tasks, even while the player is opening them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_panel_hidden_while_moving_has_arrived_when_it_returns(bool isOpening)
    {
        SceneObject screen = ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_InGame")!.Create(MainCanvas);
        UIDrawer tasks = screen.GetInChildren<UI_InGameQuestInfo>(includeHidden: true)!;
        SceneObject panelSide = tasks.Transform.Parent!.Object;
        panelSide.Active = tasks.Object.Active = true;
        // Jumps to the opposite state first, so that the second call has a real transition to run.
        tasks.ShowPanel(!isOpening, isSkip: true, playSE: false, finishAction: null);
        tasks.ShowPanel(isOpening, isSkip: false, playSE: false, finishAction: null);
        Loop.Step(0.05f);
        // Switching the parent off and on interrupts the transition after 0.05 seconds. The drawer
        // must then be at its end state: body active with alpha exactly 1 when opening, inactive
        // with another alpha when closing.
        panelSide.Active = false;
        panelSide.Active = true;
        Loop.Step(0.05f);
        Assert.Equal((isOpening, isOpening), (tasks.m_Body.Object.Active, tasks.m_Body.Object.Get<UIGroup>()!.Alpha == 1f));
    }

    /// <summary>
    /// The cases fix the precedence: out of bounds beats an incredible shot, which beats reaching
    /// the green, which beats merely lying on it. A holed ball gets MAX here, as its words come
    /// from GetHoleResultImageTextType.
    /// </summary>
    [Theory]
    [InlineData(eTERRAIN_TYPE.GREEN_OB, true, true, OB)]
    [InlineData(eTERRAIN_TYPE.GREEN, true, true, INCREDIBLE_SHOT)]
    [InlineData(eTERRAIN_TYPE.GREEN, false, true, ON_GREEN)]
    [InlineData(eTERRAIN_TYPE.GREEN, false, false, GREEN)]
    [InlineData(eTERRAIN_TYPE.WATERHAZARD, false, false, WATERHAZARD)]
    [InlineData(eTERRAIN_TYPE.HOLE, false, false, MAX)]
    public void A_resting_ball_gets_one_word(eTERRAIN_TYPE lie, bool isIncredible, bool isOnGreen, eImageTextType word) =>
        Assert.Equal(word, UIIngameShow.GetShotResultName(lie, isIncredible, false, false, false, isOnGreen));

    /// <summary>
    /// A chip-in changes the word for a birdie but not for a bogey. DOUBLE_PAR comes either from a
    /// score past PLUS5 or from the flag, which overrides even a par.
    /// </summary>
    [Theory]
    [InlineData(eSCORE.SCORE_BIRDIE, true, false, CHIP_IN_BIRDIE)]
    [InlineData(eSCORE.SCORE_BOGEY, true, false, BOGEY)]
    [InlineData(eSCORE.SCORE_PLUS5, false, false, PLUS5)]
    [InlineData(eSCORE.SCORE_PLUS6, false, false, DOUBLE_PAR)]
    [InlineData(eSCORE.SCORE_PAR, false, true, DOUBLE_PAR)]
    public void A_hole_gets_the_word_of_its_score(eSCORE score, bool isChipIn, bool isDoublePar, eImageTextType word) =>
        Assert.Equal(word, UIIngameShow.GetHoleResultImageTextType(score, isChipIn, isDoublePar));

    [Fact]
    public void Words_announced_out_of_sight_do_not_stay_on_the_card()
    {
        SceneObject cards = ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_NameCardMatch")!.Create(MainCanvas);
        UIEmoticonShow bubble = cards.GetInChildren<UIEmoticonShow>(includeHidden: true)!;
        // This phrase is requested before the cards are activated, so activation must not reveal
        // it. The later one is visible until the cards are switched off and on.
        ShowPhrase();
        cards.Active = true;
        Assert.False(bubble.mMessage.Object.Active);
        ShowPhrase();
        Assert.True(bubble.mMessage.Object.Active);
        cards.Active = false;
        cards.Active = true;
        Assert.False(bubble.mMessage.Object.Active);

        void ShowPhrase() => bubble.ShowEmoticon(1, 600102);
    }

    [Fact]
    public void Every_word_of_the_round_can_be_shown()
    {
        Transform words =
            ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_Ingame_Show")!.Create(MainCanvas).Get<UIIngameShow>()!.imageTextRoot;
        IEnumerable<string> groupNames = words.Children.Select(group => group.Object.Name);
        IEnumerable<string> wordNames = words.Children.SelectMany(group => group.Children).Select(word => word.Object.Name);
        // Names are compared in order and without the last enum entry, so a new result or word
        // needs a prefab child at the matching position. Words are counted across the groups in
        // sequence.
        Assert.Equal(Enum.GetNames<eShowResultType>()[..^1], groupNames);
        Assert.Equal(Enum.GetNames<eImageTextType>()[..^1], wordNames);
    }

    /// <summary>
    /// In a lesson, a badly missed chip lies still while its strike is still announced. Otherwise, "OOPS!" and "TRY AGAIN" would overlap.
    /// </summary>
    [Fact]
    public void A_shots_outcome_replaces_the_word_for_its_strike()
    {
        UIIngameShow words = ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_Ingame_Show")!.Create(MainCanvas)
            .Get<UIIngameShow>()!;
        // No time passes between the two calls, so the second must clear the first word at once,
        // although a different method showed it.
        words.ShowImageTextShotJudgement((int)MISS_SHOT, 0f, 1f);
        words.ShowImageTextTutorialMission((int)FAIL, 0f, 1f);
        Assert.Equal([$"{FAIL}"], words.imageTextRoot.Children.SelectMany(static group => group.Children)
            .Where(static word => word.Object.Active).Select(static word => word.Object.Name));
    }

    /// <summary>The server may report it much later, to a game that hasn't seen the other drive.</summary>
    [Theory]
    [InlineData(0f, false)]
    [InlineData(3f, true)]
    public void The_longer_drive_is_announced_with_its_lead_if_known(float lead, bool hasNumber)
    {
        UIIngameShow words = ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UI_Ingame_Show")!.Create(MainCanvas)
            .Get<UIIngameShow>()!;
        // A lead of 0 stands for an unknown one. The text must then still say something but hold
        // no digit, not even the 5 points passed alongside.
        words.ShowBirdPoint(pv.BirdPointType.BOUND, [new CGamePoint(eSHOT_COMPENSATION.LONGEST_TEE_SHOT, 5f)],
            5f, remainDistance: 0f, hitDistance: 0f, lead);
        string pointText = words.uiShotPointList[0].shotPointName.text;
        Assert.NotEqual("", pointText);
        Assert.Equal(hasNumber, pointText.Any(char.IsDigit));
    }

    /// <summary>
    /// Angles are in degrees relative to a camera facing +Z: wind blowing away from it gives 0,
    /// along +X 90, and towards it 180.
    /// </summary>
    [Theory]
    [InlineData(1f, 0f, 90f)]
    [InlineData(0f, 1f, 0f)]
    [InlineData(0f, -1f, 180f)]
    public void The_wind_arrow_points_where_the_wind_blows_on_the_screen(float x, float z, float angle) =>
        Assert.Equal(angle, UIWindInfo.GetAngleToCamera(new Vector3(x, 0f, z), Vector3.UnitZ), 3);

    /// <summary>
    /// In the odd second the fill is the remaining fraction, 0.25 at 7.25; in the even one it is
    /// the rest, 1 - 0.25 = 0.75 at 6.25. The ring therefore doesn't jump as 7 passes.
    /// </summary>
    [Theory]
    [InlineData(7.25f, 0.25f, true)]
    [InlineData(6.25f, 0.75f, false)]
    public void The_shot_clocks_ring_turns_back_each_second(float remainingSeconds, float fill, bool isReversed) =>
        Assert.Equal((fill, isReversed), UIRemainTime.GetRingFill(remainingSeconds));

    /// <summary>
    /// Digits past the third decimal are cut off: rounding would turn 1.2346 into 1.235.
    /// </summary>
    [Theory]
    [InlineData(1.2346f, "1.234")]
    [InlineData(0f, "0.000")]
    public void A_mini_games_ball_never_seems_farther_than_it_is(float distance, string expectedText) =>
        Assert.Equal(expectedText, UIMinigameDistanceInfo.FormatDistance(distance));

    /// <summary>
    /// Ranks start at 1 and indexes at 0. Rank 5 centres the three rows on its own index 4, rank 10
    /// of 10 is held back to 7 to 9, and rank 1 starts after its own row. Short lists give fewer
    /// rows, and an empty one none.
    /// </summary>
    [Theory]
    [InlineData(1, 10, new[] { 1, 2, 3 })]
    [InlineData(2, 10, new[] { 0, 1, 2 })]
    [InlineData(5, 10, new[] { 3, 4, 5 })]
    [InlineData(10, 10, new[] { 7, 8, 9 })]
    [InlineData(1, 3, new[] { 1, 2 })]
    [InlineData(2, 2, new[] { 0, 1 })]
    [InlineData(0, 0, new int[0])]
    public void The_leaderboard_lists_the_players_neighbours(int rank, int count, int[] expectedIndexes) =>
        Assert.Equal(expectedIndexes, UIHoleStartLeaderBoard.GetRowIndexes(rank, count));

    /// <summary>
    /// The effect is a percentage of the total: 10 percent of 120 gives 12. A gain of only 0.5,
    /// from 5 points, adds no bracket, just like an effect of 0.
    /// </summary>
    [Theory]
    [InlineData(120f, 10, "120 (+12)")]
    [InlineData(120f, 0, "120")]
    [InlineData(5f, 10, "5")]
    public void The_total_says_what_gear_adds_to_it(float points, int effect, string expectedText) =>
        Assert.Equal(expectedText, UIBirdPointBoard.FormatTotalWithGearBonus(points, effect));
}
