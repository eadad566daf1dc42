/*
 * Fills one row of the set choice and reports a touch by passing itself to the callback from Show.
 * The row doesn't mark itself: the receiver of the callback sets the check through SetSelect,
 * which lets it clear the other rows.
 */
namespace Plumefrolic;

/// <summary>A gear set to choose: the pieces that would complete it, and its bonuses.</summary>
public sealed class UI_SingleGearSetRow : Component
{
    public Q4Text m_Name;
    public Q4Text m_Ability;
    public UIRankFrame[] m_Frames;
    public Image[] m_Pieces;
    public SceneObject m_Check;

    Action<UI_SingleGearSetRow>? onMarked;

    /// <summary>The set's number.</summary>
    public int SetId { get; private set; }

    public void Show(SingleGearSetItem gearSet, Action<UI_SingleGearSetRow> callback)
    {
        GearSetItemData setData = gearSet.SetItemData;
        (SetId, onMarked) = (setData.idx, callback);
        SetSelect(false);
        m_Name.TextKey = setData.name;
        ItemData[] pieces = [.. gearSet.SetItems.Select(Items.GetItem)];
        for (int i = 0; i < m_Pieces.Length; i++)
        {
            // Spare frames are hidden: with 3 pieces, frames from index 3 on disappear and their
            // icons aren't touched.
            m_Frames[i].Object.Active = i < pieces.Length;
            if (i >= pieces.Length) continue;
            m_Frames[i].Show((int)pieces[i].rank);
            UIUtil.ChangeSprite("Icons/", pieces[i].path, m_Pieces[i]);
        }
        // Asks for the bonuses at the full number of pieces, so the text describes the completed
        // set.
        m_Ability.text = string.Join(' ', setData.GetTotalAbilityList(pieces.Length).Select(static ability => ability.GetDescStr()));
    }

    public void SetSelect(bool isSelected) => m_Check.Active = isSelected;

    public void OnClickSet() => onMarked?.Invoke(this);
}
