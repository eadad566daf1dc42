namespace Plumefrolic;

/// <summary>
/// The HUD of a round. All other code accesses its parts here by class, and shows or hides groups of them. It notifies all parts when a
/// hole starts and ends.
/// </summary>
public sealed partial class UIInGame : UIMenuBase
{
    readonly OrderedDictionary<Type, UIGameBase> uiGameBaseContainer = [];

    /// <summary>Whether the golfer has reached the ball on this hole.</summary>
    public bool IsCourseUIEnter { get; set; }

    public UIGauge? UiGauge => GetGameUI<UIGauge>();

    public UIShotButton? UiShotButton => GetGameUI<UIShotButton>();

    public UIClubInfo? UiClub => GetGameUI<UIClubInfo>();

    public UIWindInfo? UiWind => GetGameUI<UIWindInfo>();

    public UISkillInfo? UiSkill => GetGameUI<UISkillInfo>();

    public UIIngameAbility? UiAbility => GetGameUI<UIIngameAbility>();

    public UIAbilityEffect? UiAbilityEffect => GetGameUI<UIAbilityEffect>();

    public UIIngameStat? UiStat => GetGameUI<UIIngameStat>();

    public UI_InGameCaddieMission? UiCaddieMission => GetGameUI<UI_InGameCaddieMission>();

    public UIInGameCharacterSequanceInfo? UIInGameCharacterSequance => GetGameUI<UIInGameCharacterSequanceInfo>();

    public UINameCardGroupBase? CurrentUINameCardGroup { get; set; }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        isHideWhenClosing = true;
        LoadGameUIs();
        Register(Windows.GetRoot(EnumUIWindowType.menu));
        Register(Windows.GetRoot(EnumUIWindowType.inGameOverlay));
        HideAll();
    }

    /// <summary>Registers all parts on a layer. If a class occurs twice, the first part is used.</summary>
    void Register(UIRect layer)
    {
        foreach (UIGameBase part in layer.Object.GetAllInChildren<UIGameBase>(includeHidden: true))
            uiGameBaseContainer.TryAdd(part.GetType(), part);
    }

    /// <returns>Null unless there is a part of exactly this class.</returns>
    public T? GetGameUI<T>() where T : UIGameBase => uiGameBaseContainer.GetValueOrDefault(typeof(T)) as T;

    /// <summary>Shows or hides parts, and ignores missing ones.</summary>
    public void UIGameBaseActive(bool active, params ReadOnlySpan<Type> uiGameBases)
    {
        foreach (Type part in uiGameBases)
            if (uiGameBaseContainer.TryGetValue(part, out UIGameBase? gamePart)) gamePart.IsActive = active;
    }

    public void HideAll()
    {
        foreach (UIGameBase part in uiGameBaseContainer.Values) part.IsActive = false;
        m_MissionSide.Active = false;
    }

    public void OnInitHole(byte holeIndex)
    {
        HideAll();
        foreach (UIGameBase part in uiGameBaseContainer.Values) part.OnInitHole(holeIndex);
    }

    public void OnInitFinish(byte holeIndex)
    {
        IsCourseUIEnter = false;
        foreach (UIGameBase part in uiGameBaseContainer.Values) part.OnInitFinish(holeIndex);
    }

    public void OnExitHole()
    {
        foreach (UIGameBase part in uiGameBaseContainer.Values) part.OnExitHole();
        HideAll();
    }

    /// <summary>The HUD isn't blurred behind its own popups.</summary>
    public override void OnBlurRenderComplete() { }

    public override void OnExitMenuBlur() { }

    public override bool OnTouchBackButton()
    {
        if (GetGameUI<UIEmoticonGroup>() is { uiEmoticon: var emoticons } && emoticons.IsPopupOpen()) emoticons.Hide();
        else if (UiRoundResultGroup is { IsActive: true } result) result.SetTouchBackButtonProcess();
        else if (GetGameUI<UIPauseButton>() is { IsActive: true } pause) pause.PauseButtonAction();
        else if (GetGameUI<UITutorialMenu>() is { IsActive: true } lesson) lesson.OnClickExit();
        else if (Room.IsBuiltInTutorialMode) Windows.ShowQuitPopup();
        return false;
    }
}
