namespace Plumefrolic;

/// <summary>A piece of gear that the season can lend.</summary>
public sealed class UISingleGearStart_Item : Component
{
    public Image m_ItemIcon;
    public Q4Text m_ItemName;
    public SceneObject m_Select;

    Action<SingleLeagueGearGroup> onChosen;

    public SingleLeagueGearGroup Gear { get; private set; }

    public void SetItem(SingleLeagueGearGroup gear, Action<SingleLeagueGearGroup> onChosen)
    {
        (Gear, this.onChosen) = (gear, onChosen);
        SingleLeagueGearTable? look = LeagueGear.FindLook(gear.type, gear.start_grade);
        UIUtil.ChangeSprite("Icons/", look?.img_icon ?? "bag", m_ItemIcon);
        m_ItemName.TextKey = look?.name ?? "";
    }

    public void SetSelect(bool isOn) => m_Select.Active = isOn;

    public void OnTouch() => onChosen(Gear);
}
