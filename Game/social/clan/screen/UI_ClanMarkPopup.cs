namespace Plumefrolic;

/// <summary>Lets the player choose a clan's emblem: a shape, and a symbol in it.</summary>
public sealed class UI_ClanMarkPopup : UIPopupBase
{
    public SceneObject m_OutsideSlot;
    public SceneObject m_InsideSlot;
    public Image insideImg;
    public Image outsideImg;

    List<UI_ClanMarkSlot> insideSlots = [], outsideSlots = [];
    int insideMark, outsideMark;
    Action<int, int>? onEventSelectMark;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        onEventSelectMark = metadata?.Get<Action<int, int>>("OK");
        insideSlots = CreateSlots(m_InsideSlot, MARK_TYPE.INSIDE, inside => Show(inside, outsideMark));
        outsideSlots = CreateSlots(m_OutsideSlot, MARK_TYPE.OUTSIDE, outside => Show(insideMark, outside));
        Show(metadata.Get("insideMarkId", 0), metadata.Get("outsideMarkId", 0));
    }

    static List<UI_ClanMarkSlot> CreateSlots(SceneObject template, MARK_TYPE type, Action<int> onSelect)
    {
        List<ClanMark> marks = Clans.GetMarkList(type);
        List<UI_ClanMarkSlot> slots = UIUtil.CreateGameObject<UI_ClanMarkSlot>(template, marks.Count);
        for (int i = 0; i < slots.Count; i++) slots[i].Set(marks[i], onSelect);
        return slots;
    }

    void Show(int inside, int outside)
    {
        (insideMark, outsideMark) = (inside, outside);
        UI_ClanUtil.DrawMark(inside, outside, insideImg, outsideImg);
        insideSlots.ForEach(slot => slot.ShowChoice(inside));
        outsideSlots.ForEach(slot => slot.ShowChoice(outside));
    }

    public void OnClickSelect()
    {
        onEventSelectMark?.Invoke(insideMark, outsideMark);
        OnClose();
    }
}
