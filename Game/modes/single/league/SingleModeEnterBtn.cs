using System.Collections;

namespace Plumefrolic;

/// <summary>
/// The lock on the league's card, as long as its menu asks for a match grade that the player hasn't reached: it tells how many points are
/// missing. Once the grade is reached it waits for a touch, falls off, and never comes back.
/// </summary>
public sealed class SingleModeEnterBtn : Component
{
    const string SINGLEMODE_OPEN = "singleModeOpen", WaitingAnimation = "UI_LOBBY_MODESELECT_LOCK_2",
        OpeningAnimation = "UI_MODESELECT_OPEN_OPEN";

    public SceneObject m_lockBGObj;
    public SceneObject m_gradeBGObj;
    public Slider m_slider;
    public Q4Text m_currentValue;
    public Q4Text m_maxValue;
    public ClipPlayer m_touchAni;

    /// <summary>The account's key for the opened lock.</summary>
    public static string UnlockNote => ServerFolder.GetSettingKey(SINGLEMODE_OPEN);

    public MODEBTN_STATE State { get; private set; }

    static uint RequiredStepId => Windows[eMENU_MODE.SINGLE_LEAGUE_DIFFICULT_SELECT]?.menuOpenCondition ?? 0;

    protected override void OnEnabled()
    {
        State = RequiredStepId == 0 || AccountNotes.Get(UnlockNote) != "" ? MODEBTN_STATE.OPEN
            : Matches.CheckModeOpenCondition(RequiredStepId) ? MODEBTN_STATE.WAIT_TOUCH : MODEBTN_STATE.NOT_OPEN;
        m_lockBGObj.Active = m_gradeBGObj.Active = State == MODEBTN_STATE.NOT_OPEN;
        m_touchAni.Object.Active = State == MODEBTN_STATE.WAIT_TOUCH;
        m_touchAni.Play(WaitingAnimation);
        if (State == MODEBTN_STATE.NOT_OPEN)
            ShowProgress(Matches.mMatchInfo?.ladderPoint ?? 0, Matches.GetMatchGradeRewardData(RequiredStepId)?.ladderPoint ?? 0);
    }

    void ShowProgress(int points, int target)
    {
        m_slider.Value = points == 0 ? 0f : points / (float)Math.Max(target, 1);
        (m_currentValue.text, m_maxValue.text) = ($"{points}", $"/{target}");
    }

    public void SetTouchAni()
    {
        if (!m_touchAni.IsPlaying(OpeningAnimation)) StartRoutine(Open());
    }

    IEnumerator Open()
    {
        m_touchAni.Play(OpeningAnimation);
        SoundManager.Instance?.PlayGameSE("SE_UI_Unlock02", 1f);
        yield return Wait.Until(() => !m_touchAni.Playing);
        m_touchAni.Object.Active = false;
        State = MODEBTN_STATE.OPEN;
        AccountNotes.Set(UnlockNote, $"{true}");
    }
}
