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

    public void SetInfo(ShopEventData newRow)
    {
        row = newRow;
        UIUtil.ChangeSprite("Icons/", newRow.panelBGImagestring, panelBGImage);
        titleText.TextKey = newRow.descriptionText;
        descriptionText.text =
            string.Join('\n', newRow.description_SubText.Where(static line => line != "").Select(static line => CTextData.GetText(line)));
        newRow.ApplyColors(titleText, descriptionText);
        (m_Way.Active, m_OtherWay.Active) = (newRow.MainPage.IsOpen, newRow.AlternativePage.IsOpen);
    }

    /// <summary>
    /// Leads to the announced menu. The board is closed here only if that menu is already open. Otherwise it closes with the current menu,
    /// because messages that appear after it has closed would disappear with that menu, unread.
    /// </summary>
    /// <param name="index">0 for the first way, 1 for the other.</param>
    public void OnClickDirectPage(int index)
    {
        DirectPage page = index == 0 ? row.MainPage : row.AlternativePage;
        if (page.IsCurrentMenu) Object.GetInParents<UI_EventManagePopup>()!.OnClose();
        page.Open();
    }
}
