namespace Plumefrolic;

/// <summary>The golfers of another player. Choosing one shows its gear and its abilities.</summary>
public sealed class UI_ProfileCharacterPanel : UIProfileGolferPage
{
    public UIRect m_TabGroup;

    /// <summary>In the order of the bag.</summary>
    public UI_ProfileGear[] m_Gear;

    /// <summary>Power, control, impact, mental strength, putting.</summary>
    public Lettering[] m_DetailTotal;

    protected override void Show(ProfileGolfer golfer)
    {
        List<UI_ProfileCharSlot> slots = UIUtil.ResizeChildren<UI_ProfileCharSlot>(m_TabGroup, Profile.Golfers.Count);
        foreach ((int index, ProfileGolfer slotGolfer) in Profile.Golfers.Values.Index())
            slots[index].SetLevel(slotGolfer, slotGolfer.Type == golfer.Type, Choose);
        for (int i = 0; i < m_Gear.Length; i++) m_Gear[i].SetTabFriendEquipImage(golfer.ServerProfile!, ITEM_TYPE.WOOD + i);
        for (int stat = 0; stat < m_DetailTotal.Length; stat++) m_DetailTotal[stat].Content = GearText.Points(golfer.Stats[stat]);
    }
}

/// <summary>A golfer's face and level. Clicking chooses the golfer.</summary>
public class UI_ProfileCharSlot : Component
{
    public Image m_Face;
    public Q4Text m_Level;
    public SceneObject m_Chosen;

    ProfileGolfer golfer;
    Action<ProfileGolfer> onPicked;

    public void SetLevel(ProfileGolfer newGolfer, bool isChosen, Action<ProfileGolfer> callback)
    {
        (golfer, onPicked, Object.Name) = (newGolfer, callback, $"Toggle{newGolfer.Type}");
        UIUtil.ShowGolferIcon(newGolfer.Type, m_Face);
        m_Level.text = $"{newGolfer.Level}";
        m_Chosen.Active = isChosen;
    }

    public void OnClickGolfer() => onPicked(golfer);
}
