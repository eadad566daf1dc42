using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The large announcements of a round with their sounds: the quality of the strike, the ball's final position, and the result of the hole.
/// </summary>
public sealed partial class UIIngameShow : UIGameBase
{
    const float DrumIntervalSeconds = 0.27f;

    /// <summary>The scale for rounds with two pairs, whose cards stand side by side and would overlap the tallest announcements.</summary>
    const float ScaleBesidePairs = 0.8f;

    /// <summary>How much lower the announcements about a shot are while its golfer's face is shown.</summary>
    const float OffsetBelowFace = 200f;

    /// <summary>How much higher the announcements are while a notice occupies their usual place. Below it, the ball is flying.</summary>
    const float OffsetAboveNotice = 122f;

    /// <summary>The height of the hole buttons above a recorded round.</summary>
    const float HoleButtonsHeight = 52f;

    /// <summary>The free space above the announcements of the first tee and the last hole.</summary>
    const float RoomAboveTeeWords = 60f;

    /// <summary>How much lower the points are in a switch match, where their usual place shows the switch of balls.</summary>
    const float PointsOffsetBelowPairs = 272f;

    static readonly eImageTextType[] gameTipPassResultTextList =
    [
        eImageTextType.NICE_SHOT, eImageTextType.GOOD_SHOT, eImageTextType.PERFECT_SHOT, eImageTextType.MISS_SHOT,
        eImageTextType.SUCCESS, eImageTextType.FAIL,
    ];

    public Transform imageTextRoot;

    public UIRect[] m_UpperWords;
    public UIRect[] m_TeeWords;

    /// <summary>The ball's lie.</summary>
    public UIRect m_LieWords;

    /// <summary>The remaining distance, or the penalty for a lost ball.</summary>
    public UIRect[] m_ShotWords;

    /// <summary>The result of the hole.</summary>
    public UIRect m_HoleWords;

    /// <summary>The result of the hole in a match, below the golfer's face.</summary>
    public UIRect m_MatchWords;

    readonly Dictionary<eShowResultType, Dictionary<eImageTextType, AnimationStatePlayer>> imageTextContainer = [];
    bool cur_show;
    Routine? lieRoutine;
    Vector2 holeWordsPosition;

    /// <summary>True from the request for an announcement until all are hidden.</summary>
    public bool IsShow => cur_show;

    /// <summary>Always active, because the announcements disappear by themselves.</summary>
    public override bool IsActive
    {
        get => true;
        set { }
    }

    public override void OnInitHole(byte holeIndex)
    {
        bool hasPairs = Room.m_GameRuleType == eGAME_RULE.SWITCH_MATCH;
        foreach (UIRect words in m_UpperWords) words.LocalScale = new Vector3(hasPairs ? ScaleBesidePairs : 1f);
        objShotPointList.Rect.Shift = new Vector2(0f, hasPairs ? -PointsOffsetBelowPairs : 0f);
    }

    /// <summary>Hides announcements about this hole before the next one.</summary>
    public override void OnExitHole() => HideAllResultUI();

    /// <summary>
    /// Below the root, the announcements are grouped by <see cref="eShowResultType"/>, and named like their <see cref="eImageTextType"/>.
    /// </summary>
    protected override void OnCreated()
    {
        holeWordsPosition = m_HoleWords.AnchoredPosition;
        foreach (Transform group in imageTextRoot.Children)
        {
            var words = new Dictionary<eImageTextType, AnimationStatePlayer>();
            foreach (Transform word in group.Children)
                if (Enum.TryParse(word.Object.Name, out eImageTextType type) && word.Object.Get<AnimationStatePlayer>() is { } player)
                    words[type] = player;
            imageTextContainer[Enum.Parse<eShowResultType>(group.Object.Name)] = words;
        }
    }

    /// <summary>
    /// Updates the positions each frame, because the camera may turn from the cup to the golfer during an announcement. After very short
    /// putts, it already shows the golfer.
    /// </summary>
    protected override void OnFrame()
    {
        bool isFaceVisible = RoundCamera.IsShowingGolfer;
        m_HoleWords.AnchoredPosition = isFaceVisible ? m_MatchWords.AnchoredPosition : holeWordsPosition;
        var faceOffset = new Vector2(0f, isFaceVisible ? -OffsetBelowFace : 0f);
        var noticeOffset = new Vector2(0f, !isFaceVisible && UI_InstanceMsg.VisibleBox is not null ? OffsetAboveNotice : 0f);
        float occupiedHeight = Room.IsReplayMode ? HoleButtonsHeight : MathF.Max(Quests.SpeechDepth - RoomAboveTeeWords, 0f);
        foreach (UIRect words in m_TeeWords) words.Shift = new Vector2(0f, -occupiedHeight);
        foreach (UIRect words in m_ShotWords) words.Shift = faceOffset;
        foreach (UIRect words in m_UpperWords) words.Shift = words == m_LieWords ? faceOffset + noticeOffset : noticeOffset;
    }

    public void ShowImageTextShotJudgement(int resultType, float delay, float speed) =>
        ShowImageText(eShowResultType.SHOT_JUDGEMENT, (eImageTextType)resultType, delay, speed);

    public void ShowImageTextShotResult(eTERRAIN_TYPE terrainType, bool incredibleShot, bool amazingShot,
        bool niceApproach, bool niceOn, bool onGreen, float delay, float speed) =>
        ShowImageText(eShowResultType.SHOT_RESULT,
            GetShotResultName(terrainType, incredibleShot, amazingShot, niceApproach, niceOn, onGreen), delay, speed);

    public void ShowImageTextHoleResult(eSCORE score, bool chipIn, bool doublePar, float delay, float speed) =>
        ShowImageText(eShowResultType.HOLE_RESULT, GetHoleResultImageTextType(score, chipIn, doublePar), delay, speed);

    public void ShowHoleResult(eSCORE score, bool chipIn, bool doublePar) => ShowImageTextHoleResult(score, chipIn, doublePar, 0f, 1f);

    public void ShowImageTextMatchResult(eRESULT result, float delay, float speed) =>
        ShowImageText(eShowResultType.MATCH_RESULT, result switch
        {
            eRESULT.WINNER => eImageTextType.WIN_OF_HOLE,
            eRESULT.LOSE => eImageTextType.LOSE_OF_HOLE,
            eRESULT.DRAW => eImageTextType.DRAW,
            _ => eImageTextType.MAX,
        }, delay, speed);

    public void ShowImageTextDormieHole(float delay, float speed) =>
        ShowImageText(eShowResultType.DORMIE_HOLE, eImageTextType.DORMIEHOLE, delay, speed);

    public void ShowImageTextFinishingHole(float delay, float speed) =>
        ShowImageText(eShowResultType.FINISHING_HOLE, eImageTextType.FINISHING_HOLE, delay, speed);

    public void ShowImageTextTeeOff(float delay, float speed) =>
        ShowImageText(eShowResultType.TEE_OFF, eImageTextType.TEE_OFF, delay, speed);

    public void ShowImageTextPuttingAddress(int puttingType, float delay, float speed) =>
        ShowImageText(eShowResultType.PUTTING_ADDRESS, (eImageTextType)puttingType, delay, speed);

    public void ShowImageTextTutorialMission(int resultType, float delay, float speed) =>
        ShowImageText(eShowResultType.TUTORIAL_MISSION, (eImageTextType)resultType, delay, speed);

    void ShowImageText(eShowResultType showResultType, eImageTextType imageTextType, float delay, float speed)
    {
        if (Room.IsGameTipMode && !gameTipPassResultTextList.Contains(imageTextType)) return;
        if (imageTextContainer.GetValueOrDefault(showResultType)?.GetValueOrDefault(imageTextType) is not { } word) return;
        // After a short or skipped flight, the judgement of the strike may still be visible.
        if (showResultType != eShowResultType.SHOT_JUDGEMENT) HideImageText(eShowResultType.SHOT_JUDGEMENT);
        if (showResultType == eShowResultType.MATCH_RESULT) HideImageText(eShowResultType.HOLE_RESULT); // it may be in the same place
        if (imageTextType is eImageTextType.PLUS4 or eImageTextType.PLUS5) StartRoutine(PlayDrum(imageTextType - eImageTextType.PLUS4 + 4));
        Routine routine = StartRoutine(Play(word, GetSound(showResultType, imageTextType), delay, speed));
        if (showResultType == eShowResultType.SHOT_RESULT) lieRoutine = routine;
    }

    IEnumerator Play(AnimationStatePlayer word, string sound, float delay, float speed)
    {
        word.Object.Active = false;
        cur_show = true;
        if (delay > 0f) yield return Wait.Seconds(delay);
        word.Object.Active = true;
        word.PlayAnimation(AnimationStatePlayer.ePlayState.OPEN, speed: speed);
        PlaySound(sound);
    }

    /// <summary>Plays a drum roll, which is longer for more strokes over par.</summary>
    static IEnumerator PlayDrum(int count)
    {
        PlaySound("SE_Play_Result_nBogey01");
        for (int i = 0; i < count; i++)
        {
            yield return Wait.Seconds(DrumIntervalSeconds);
            PlaySound("SE_Play_Result_nBogey02");
        }
    }

    static void PlaySound(string sound)
    {
        if (sound.Length > 0) SoundManager.Instance?.PlayGameSE(sound, 1f);
    }

    public void HideImageText(eShowResultType showResultType)
    {
        if (!imageTextContainer.TryGetValue(showResultType, out Dictionary<eImageTextType, AnimationStatePlayer>? words)) return;
        cur_show = false;
        foreach (AnimationStatePlayer word in words.Values) word.Object.Active = false;
    }

    /// <summary>Also cancels everything that was scheduled.</summary>
    public void HideAllResultUI()
    {
        StopAllRoutines();
        for (eShowResultType type = 0; type < eShowResultType.MAX; type++) HideImageText(type);
        ClearShot();
        HideShotResult();
    }

    /// <summary>
    /// Hides everything about the last shot. The next stroke may start as soon as the ball has stopped if the player has skipped its
    /// flight.
    /// </summary>
    public void ClearShot()
    {
        lieRoutine?.Stop(); // it may still be waiting for a splash or the golfer's face
        distanceRoutine?.Stop();
        HideImageText(eShowResultType.SHOT_JUDGEMENT);
        HideImageText(eShowResultType.SHOT_RESULT);
        objRemainDistance.Active = objLostBall.IsActive = m_uiMinigameDistanceInfo.IsActive = false;
        m_uiTimePoint.Show(isActive: false, 0);
    }
}
