namespace Plumefrolic;

/// <summary>A caddie in the list of all of them, with the golfer it walks with.</summary>
public sealed class UI_CaddieSlot : Component
{
    public Q4Text m_Name;
    public Image m_Golfer;
    public SceneObject m_Away;
    public SceneObject m_Selected;
    public SceneObject m_News;

    eCADDIE_TYPE caddie;
    Action<eCADDIE_TYPE>? picked;

    public void Show(CCaddie shown, bool isSelected, Action<eCADDIE_TYPE> onPicked)
    {
        (caddie, picked, Object.Name) = (shown.type, onPicked, $"Caddie{shown.type}");
        CADDIE_INFO? owned = CharacterSlotManager.Instance.GetCaddieInfo(shown.type);
        CharacterSlotData? friend = owned is null ? null : CharacterSlotManager.Instance.GetSlotInfo((eCHAR_TYPE)owned.equipCharSlot);
        m_Name.TextKey = shown.name;
        m_Golfer.Object.Active = friend is not null;
        if (friend is not null) UIUtil.ChangeSprite("Icons/", friend.icon, m_Golfer);
        m_Away.Active = owned is null;
        m_Selected.Active = isSelected;
        m_News.Active = CharacterSlotManager.Instance.CheckCaddieNotification(shown.type).Any();
    }

    public void OnClickCaddie() => picked?.Invoke(caddie);
}
