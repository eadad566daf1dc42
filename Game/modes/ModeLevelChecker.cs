using System.Collections;

namespace Plumefrolic;

/// <summary>
/// The lock of a game mode. It shows how far the best golfer has come. When the condition is met, it waits for a touch, falls off and never
/// returns.
/// </summary>
public sealed class ModeLevelChecker : Component
{
    const string MODE_OPEN = "ModeOpen", WaitingAnimation = "UI_LOBBY_MODESELECT_LOCK_2", OpeningAnimation = "UI_MODESELECT_OPEN_OPEN";

    public eMENU_MODE m_menuMode;
    public SceneObject m_gradeBGObj;
    public Slider m_slider;
    public Q4Text m_currentValue;
    public Q4Text m_maxValue;
    public ClipPlayer m_touchAni;

    /// <summary>The account's keys for modes that have been unlocked for good.</summary>
    public static IEnumerable<string> UnlockNotes => [GetUnlockNote(eMENU_MODE.TEAMMATCH_MAIN)];

    static string GetUnlockNote(eMENU_MODE menuMode) => ServerFolder.GetSettingKey($"{WebDefine.cur_type}{MODE_OPEN}{menuMode}");

    public static bool IsOpen(eMENU_MODE menuMode) => AccountNotes.Get(GetUnlockNote(menuMode)) != "";

    public static MODEBTN_STATE GetModeState(eMENU_MODE menuMode) => IsOpen(menuMode) ? MODEBTN_STATE.OPEN
        : HighestLevel >= GetRequiredLevel(menuMode) || QuestManager.ShouldSkipGuides ? MODEBTN_STATE.WAIT_TOUCH : MODEBTN_STATE.NOT_OPEN;

    static int HighestLevel => Golfers.GetAllHaveCharacter().Values.Select(static golfer => (int)golfer.level).DefaultIfEmpty(1).Max();

    static int GetRequiredLevel(eMENU_MODE menuMode) => (int)(Windows[menuMode]?.menuOpenLevel ?? 0);

    public static void SetOpen(eMENU_MODE menuMode) => AccountNotes.Set(GetUnlockNote(menuMode), $"{true}");

    protected override void OnEnabled()
    {
        MODEBTN_STATE state = GetModeState(m_menuMode);
        m_touchAni.Object.Active = state == MODEBTN_STATE.WAIT_TOUCH;
        m_touchAni.Play(WaitingAnimation);
        m_gradeBGObj.Active = state == MODEBTN_STATE.NOT_OPEN;
        if (state == MODEBTN_STATE.NOT_OPEN)
            SetLock(HighestLevel, GetRequiredLevel(m_menuMode));
    }

    /// <summary>Moves the lock in front of the card's own shade, which would cover it.</summary>
    protected override void OnStarted()
    {
        if (m_gradeBGObj.Active) Object.Transform.MoveToFront();
    }

    void SetLock(int curLevel, int openLevel)
    {
        m_slider.Value = curLevel / (float)Math.Max(openLevel, 1);
        (m_currentValue.text, m_maxValue.text) = ($"{curLevel}", $"/{openLevel}");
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
        SetOpen(m_menuMode);
        m_touchAni.Object.Active = false;
    }
}
