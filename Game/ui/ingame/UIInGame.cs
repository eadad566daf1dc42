/*
 * Collects the parts below its object by class when the screen opens, and reaches them through
 * that dictionary from then on. OnInitHole, OnInitFinish and OnExitHole pass the stages of a hole
 * on to the parts, with everything hidden at the first and the last. In between,
 * RefreshPlayerState switches groups of parts by what the golfer does, and ShowCourse adds the
 * general ones. OnEnter has to run first, as an empty dictionary makes the other calls do nothing.
 */
namespace Plumefrolic;

/// <summary>The in-round screen: it knows its parts by their classes and shows those that fit what the golfer does.</summary>
public sealed class UIInGame : UIMenuBase
{
    static readonly Type[] AimParts = [typeof(UITerrainInput), typeof(UIClubInfo), typeof(UITargetMarker), typeof(UIHoleMarker)];
    static readonly Type[] ShotParts = [typeof(UIShotButton), typeof(UIGauge)];
    static readonly Type[] FlightParts = [typeof(UIShotSkipButton), typeof(UIDistanceInfo)];

    readonly OrderedDictionary<Type, UIGameBase> uiGameBaseContainer = [];

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        isHideWhenClosing = true;
        var parts = new List<UIGameBase>();
        Object.GetAllBelow(parts, hidden: true);
        // Of two parts with the same class, only the first is kept; the second is neither shown,
        // hidden nor told of holes.
        foreach (UIGameBase part in parts) uiGameBaseContainer.TryAdd(part.GetType(), part);
        HideAll();
    }

    /// <summary>
    /// Looks for the exact class, so asking for a base class gives null.
    /// </summary>
    public T? GetGameUI<T>() where T : UIGameBase => uiGameBaseContainer.GetValueOrDefault(typeof(T)) as T;

    /// <summary>Shows or hides parts; those that the screen hasn't got are skipped.</summary>
    public void UIGameBaseActive(bool active, params ReadOnlySpan<Type> parts)
    {
        foreach (Type part in parts)
            if (uiGameBaseContainer.TryGetValue(part, out UIGameBase? found)) found.IsActive = active;
    }

    void HideAll()
    {
        foreach (UIGameBase part in uiGameBaseContainer.Values) part.IsActive = false;
    }

    public void OnInitHole(byte holeIndex)
    {
        // Hiding comes first, so that a part can show itself in its own OnInitHole.
        HideAll();
        foreach (UIGameBase part in uiGameBaseContainer.Values) part.OnInitHole(holeIndex);
    }

    public void OnInitFinish(byte holeIndex)
    {
        foreach (UIGameBase part in uiGameBaseContainer.Values) part.OnInitFinish(holeIndex);
    }

    public void OnExitHole()
    {
        foreach (UIGameBase part in uiGameBaseContainer.Values) part.OnExitHole();
        HideAll();
    }

    /// <summary>The golfer that has the turn does something else now.</summary>
    public void RefreshPlayerState(CPlayer golfer)
    {
        PLAYERSTATE state = golfer.PlayerState;
        bool own = golfer.m_bMyPlayer;
        UIGameBaseActive(state == PLAYERSTATE.PS_AIM && own, AimParts);
        // The button and the gauge stay through the swing, while the aim parts leave as soon as
        // PS_AIM ends.
        UIGameBaseActive(state is >= PLAYERSTATE.PS_AIM and <= PLAYERSTATE.PS_ACCURACY && own, ShotParts);
        UIGameBaseActive(state == PLAYERSTATE.PS_SHOT && !golfer.IsPutting(), FlightParts);
        if (state is PLAYERSTATE.PS_AIM or PLAYERSTATE.PS_SHOTEND) ShowCourse(golfer);
    }

    /// <summary>The golfer has come to the tee.</summary>
    public void ShowCourseEnterUI(bool observe)
    {
        if (CPlayerManager.CurPlayerInstance() is { } golfer) ShowCourse(golfer);
    }

    /// <summary>
    /// Nothing here hides the general parts again; only the wind goes away for a putt.
    /// </summary>
    void ShowCourse(CPlayer golfer)
    {
        UIGameBaseActive(true, typeof(UIInGameHoleInfo), typeof(UI_NameCardGroup), typeof(UIPauseButton));
        UIGameBaseActive(!golfer.IsPutting(), typeof(UIWindInfo));
        GetGameUI<UI_NameCardGroup>()?.Refresh(golfer);
    }

    public void RefreshClub(CPlayer golfer) => GetGameUI<UIClubInfo>()?.SetClub(golfer);
}
