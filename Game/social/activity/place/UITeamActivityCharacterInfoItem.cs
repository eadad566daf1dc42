/*
 * Fills one row of the golfer list with a portrait, a name and the stat values that the current
 * job asks for. UITeamActivityInfo calls SetData for the row and passes a callback; a click goes
 * to that callback, which decides whether the selection changes, so the row never flips IsSelected
 * on its own click. The selection is stored in the Active flag of m_selected, and the totals of
 * the job are summed from GetStat.
 */
using static Plumefrolic.TeamActivity;

namespace Plumefrolic;

/// <summary>A golfer who can be sent to work, with the abilities that the job requires. Golfers at work show where they are.</summary>
public sealed class UITeamActivityCharacterInfoItem : Component
{
    static readonly Color Pale = new(1f, 1f, 1f, 0.45f);

    public Image m_characterImage;
    public Q4Text m_Name;
    public Image[] m_statIcons;
    public Q4Text[] m_stats;
    public SceneObject m_selected;
    public Q4Button m_selectButton;

    /// <summary>Shown if another golfer works with some of this golfer's items. Clicking it shows which.</summary>
    public SceneObject m_isDuplicateItemsObject;

    int[] stats = [];
    Action<UITeamActivityCharacterInfoItem> onClicked;

    public eCHAR_TYPE CharacterType { get; private set; } = eCHAR_TYPE.NONE;

    public bool IsSelected { get => m_selected.Active; set => m_selected.Active = value; }

    /// <summary>
    /// Needs SetData first, because the array is empty until then and the lookup would throw.
    /// </summary>
    public int GetStat(eREQUIRED_VALUE_TYPE kind) => stats[(int)kind];

    public void SetData(eCHAR_TYPE golfer, eREQUIRED_VALUE_TYPE[] requiredStats, Action<UITeamActivityCharacterInfoItem> callback)
    {
        (CharacterType, onClicked) = (golfer, callback);
        Object.Name = $"Helper{golfer}";
        CharacterSlotManager golfers = Golfers;
        // The division is on integers, so a remainder is dropped. The level goes in last, which
        // means GetStat(LEVEL) works as long as GetCharacterStat returns one value for each kind
        // before LEVEL, in enum order. A golfer without a slot counts as level 1.
        stats = [.. golfers.GetCharacterStat(golfer).Select(static stat => stat / CharacterStats.Point),
            golfers.GetHaveCharacterSlot(golfer)?.level ?? 1];
        for (int i = 0; i < m_stats.Length; i++)
        {
            // With two requirements and three slots, slots 0 and 1 are filled and slot 2 is
            // hidden.
            m_stats[i].Object.Active = m_statIcons[i].Object.Active = i < requiredStats.Length;
            if (i >= requiredStats.Length) continue;
            UITeamActivityCondition.ShowIcon(requiredStats[i], m_statIcons[i]);
            m_stats[i].text = $"{GetStat(requiredStats[i])}";
        }
        UIUtil.ShowGolferIcon(golfer, m_characterImage);
        TeamActivityStateInfo? workplace = Campus.GetWorkplace(golfer);
        m_characterImage.Color = workplace is null ? Color.White : Pale;
        m_Name.text = workplace is null ? CUtil.GetCharacterName(golfer) : CTextData.GetText(Campus.GetPlaceNameKey(workplace.PlaceType));
        m_selectButton.Interactable = workplace is null;
        m_isDuplicateItemsObject.Active = workplace is null && Campus.SharesEquipment(golfer);
        IsSelected = false;
    }

    public void OnClickCharacter() => onClicked(this);

    /// <summary>
    /// The place comes from the enclosing UITeamActivityInfo, so the row must be somewhere below
    /// one.
    /// </summary>
    public void OnClickThings() =>
        Windows.ShowPopupTeamActivityUseOfDuplicateItem([CharacterType], Object.GetInParents<UITeamActivityInfo>()!.Place);
}
