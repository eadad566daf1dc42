namespace Plumefrolic;

/// <summary>Everything that an event's boxes contain more of, line by line.</summary>
public sealed class UI_GachaEventItemPopup : UIPopupBase
{
    public Q4Text m_Title;
    public Q4Text m_Desc;
    public InfinityScrollView m_EventItemGroupParent;
    public SceneObject m_EventItemNothing;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        int groupId = metadata.Get("GROUP_ID", 0);
        if (Gacha.FindEvent(metadata.Get("ITEM_TYPE", eITEM_TYPE.GEAR), groupId) is { } eventData)
            (m_Title.TextKey, m_Desc.TextKey) = (eventData.m_eventTitle, eventData.m_eventDesc);
        List<GachaEventSet> sets = [.. Gacha.GetGachaEventItemGruop(groupId)];
        m_EventItemGroupParent.Show(sets);
        m_EventItemNothing.Active = sets.Count == 0;
        FitHeight();
    }

    /// <summary>
    /// Fits the height to the list, because most events are about a single line. The message for an empty list is as high as one line.
    /// </summary>
    void FitHeight()
    {
        InfinityScrollView list = m_EventItemGroupParent;
        float rowHeight = list.m_CellTemplates[0].Rect.Size.Y, maxHeight = list.Rect.Size.Y;
        float height = Math.Clamp(list.GetEntryCenter(list.MaxIndex) + rowHeight / 2f, rowHeight, maxHeight);
        Rect.SetHeight(Rect.Size.Y - maxHeight + height);
    }
}
