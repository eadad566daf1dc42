namespace Plumefrolic;

/// <summary>Chooses the golfer that a caddie walks with. Touching the current one again separates them.</summary>
public sealed class UI_PopupCaddieSelect : UICaddiePopup
{
    const float SlotWidth = 172f, Margins = 44f;

    public Q4Text m_Title;
    public UIRect m_Panel;
    public UIRect haveCaddieGrid;

    bool isRequestPending;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        FirstVisits.MarkVisited(FirstVisits.Caddies);
        SoundManager.Instance?.PlayGameSE("SE_UI_matching_caddie", 1f);
    }

    protected override void SetUI()
    {
        m_Title.text = CTextData.GetTextFormat("CADDIE_WHOM", CaddieName);
        List<CharacterSlotData> golfers = [.. Golfers.GetAllHaveCharacter().Values];
        m_Panel.SetWidth(Math.Max(golfers.Count, 3) * SlotWidth + Margins);
        List<UI_PopupCaddieSelectSlot> slots = UIUtil.ResizeChildren<UI_PopupCaddieSelectSlot>(haveCaddieGrid, golfers.Count);
        for (int i = 0; i < golfers.Count; i++) slots[i].SetData(golfers[i], Caddie.type, Choose);
    }

    void Choose(eCHAR_TYPE golfer)
    {
        if (isRequestPending) return;
        isRequestPending = true;
        bool isRelease = Golfers.GetCaddieMatch(golfer) == Caddie.type;
        SentRequest request = isRelease ? Network.GAME_REQ_CADDIE_RELEASE(Caddie.type) : Network.GAME_REQ_CADDIE_EQUIP(Caddie.type, golfer);
        request.Await(OnClose, () => isRequestPending = false);
    }
}
