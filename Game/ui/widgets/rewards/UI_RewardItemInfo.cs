namespace Plumefrolic;

/// <summary>The window above a held reward: the stats of gear, or the description of any other item.</summary>
public sealed class UI_RewardItemInfo : Component
{
    public SceneObject m_Stats;
    public Q4Text powerText;
    public Q4Text impactText;
    public Q4Text controlText;
    public Q4Text nameText;
    public Q4Text contentText;
    public Image itemIconImage;

    public void SetData(Image icon, string name, GearItemData gear)
    {
        SetData(icon, name, "");
        m_Stats.Active = true;
        powerText.text = GearText.Points(gear.power);
        impactText.text = GearText.Points(gear.impact);
        controlText.text = GearText.Points(gear.control);
    }

    public void SetData(Image icon, string name, string content)
    {
        (m_Stats.Active, itemIconImage.Sprite, nameText.text, contentText.text) = (false, icon.Sprite, name, content);
    }
}
