/*
 * Shows the gear and matching caddie of one golfer at a time, chosen from those passed in the
 * metadata. OnEnter gives SetData to one toggle per golfer, and a toggle that turns on calls it to
 * redraw the gear rows and the caddie. The gear and caddie buttons open other menus and pass the
 * stored place along for the way back. Confirming closes the popup, then runs the start callback
 * if the metadata held one.
 */
namespace Plumefrolic;

/// <summary>The gear and caddies of golfers who could help, and who is already working with them.</summary>
public sealed class UIPopupTeamActivityUseOfDuplicateItem : UIPopupBase
{
    /// <summary>The kinds of gear that are shown.</summary>
    public static readonly IReadOnlyList<ITEM_TYPE> ShownGearTypes =
        [ITEM_TYPE.WOOD, ITEM_TYPE.GOLF_BALL, ITEM_TYPE.CLUB_BAG, ITEM_TYPE.CLUB_COVER];

    /// <summary>The first golfer, which is the template for the others.</summary>
    public UITeamActivityNoticeToggleItem m_selectedCharacterObject;
    public Image m_charImage;
    public UITeamActivityGearInfo m_gearObjectBase;
    public SceneObject m_caddieMatchingObject;
    public SceneObject m_caddieMachingEmptyObject;
    public Q4Text m_caddieNameText;
    public Image m_caddieImage;
    public UITeamActivityEquipCharacter m_caddieMatchingCharacter;
    public Q4Text m_confirmButtonText;

    Action? onStarted;
    eCAMPUS_PLACE place;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        onStarted = metadata?.Get<Action>("activityStartCallback");
        place = metadata.Get("placeType", eCAMPUS_PLACE.NONE);
        // Without a start callback, confirming only closes the popup, so the button gets a
        // different text.
        m_confirmButtonText.TextKey = onStarted is null ? "800040" : "CAMPUS_START";
        if (metadata?.Get<eCHAR_TYPE[]>("charTypes") is not { Length: > 0 } golfers) return;
        List<UITeamActivityNoticeToggleItem> golferToggles =
            UIUtil.ResizeChildren<UITeamActivityNoticeToggleItem>(m_selectedCharacterObject.Transform.Parent!, golfers.Length);
        for (int i = 0; i < golfers.Length; i++) golferToggles[i].Show(golfers[i], SetData);
        // Turning the first toggle on is meant to fill the popup through SetData. This has to come
        // after the loop, because the toggle's handler uses the golfer and callback that Show
        // stores.
        golferToggles[0].Object.Get<Q4Toggle>()!.IsOn = true;
    }

    void SetData(eCHAR_TYPE golfer)
    {
        UIUtil.ShowPicture($"figure-{golfer}", m_charImage);
        List<UITeamActivityGearInfo> gear =
            UIUtil.ResizeChildren<UITeamActivityGearInfo>(m_gearObjectBase.Transform.Parent!, ShownGearTypes.Count);
        for (int i = 0; i < gear.Count; i++) gear[i].SetData(golfer, ShownGearTypes[i]);
        eCADDIE_TYPE caddie = Golfers.GetCaddieMatch(golfer);
        CCaddie? caddieData = CCaddieData.Instance.GetCaddie(caddie);
        m_caddieMatchingObject.Active = caddieData is not null;
        m_caddieMachingEmptyObject.Active = caddieData is null;
        if (caddieData is null) return;
        m_caddieNameText.TextKey = caddieData.name;
        UIUtil.ShowPicture(caddieData.cardimage, m_caddieImage);
        // If nobody on the campus uses the caddie, the chosen golfer's own face appears. In the
        // gear rows, NONE hides the face instead.
        m_caddieMatchingCharacter.EquipCharacterType = Campus.GetCharacterUsingCaddie(caddie) is not eCHAR_TYPE.NONE and var user
            ? user : golfer;
    }

    public void OnClickGear() => OpenMenu(eMENU_MODE.GEAR);

    public void OnClickCaddie() => OpenMenu(eMENU_MODE.CADDIE);

    /// <summary>Opens a menu whose back button returns to the current place of the campus.</summary>
    void OpenMenu(eMENU_MODE menu) => Windows.ChangeMenu(menu, new Metadata
    {
        { RESERVED_WORD_BACK_BUTTON_MENU, Windows.CurrentMenu },
        { RESERVED_WORD_BACK_BUTTON_MENU_METADATA, new Metadata { { "placeType", place } } },
    });

    public void OnClickConfirm()
    {
        OnClose();
        // Null when the popup was opened without a start callback; then nothing follows the
        // closing.
        onStarted?.Invoke();
    }
}
