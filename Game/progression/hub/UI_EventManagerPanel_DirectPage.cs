namespace Plumefrolic;

/// <summary>Announces something in another menu, and leads there.</summary>
public sealed class UI_EventManagerPanel_DirectPage : Component
{
    public Image panelBGImage;
    public Q4Text titleText;
    public Q4Text descriptionText;
    public SceneObject m_Way;
    public SceneObject m_OtherWay;

    ShopEventData row;

    public void SetInfo(ShopEventData shown)
    {
        row = shown;
        UIUtil.ChangeSprite("Icons/", shown.panelBGImagestring, panelBGImage);
        titleText.TextKey = shown.descriptionText;
        descriptionText.text =
            string.Join('\n', shown.description_SubText.Where(static line => line != "").Select(static line => CTextData.GetText(line)));
        shown.Paint(titleText, descriptionText);
        (m_Way.Active, m_OtherWay.Active) = (shown.Way.IsOpen, shown.AlternativePage.IsOpen);
    }

    /// <summary>
    /// Leads to the announced menu. The board is closed here only if that menu is already open. Otherwise it closes with the current menu,
    /// because messages that appear after it has closed would disappear with that menu, unread.
    /// </summary>
    /// <param name="index">0 for the first way, 1 for the other.</param>
    public void OnClickDirectPage(int index)
    {
        DirectPage way = index == 0 ? row.Way : row.AlternativePage;
        if (way.IsCurrentMenu) Object.GetInParents<UI_EventManagePopup>()!.OnClose();
        way.Go();
    }
}
