namespace Plumefrolic;

/// <summary>One way to give nature points back.</summary>
public sealed class UI_CharacterSkillNatureResetSelectSlot : Component
{
    public eSKILL_RESET_TYPE_SUB slotSubType;
    public SceneObject selectOutlineObject;
    public Q4Text m_Points;
    public Q4Text m_Count;

    Action<UI_CharacterSkillNatureResetSelectSlot>? pickCallback;

    public CharacterSkillReset? Price { get; private set; }

    /// <summary>The most points that the player can get back.</summary>
    public int MaxReturnedPoints { get; private set; }

    public bool IsSelected { set => selectOutlineObject.Active = value; }

    public void Init(eCHAR_TYPE golfer, Action<UI_CharacterSkillNatureResetSelectSlot> onPicked)
    {
        (pickCallback, Price) = (onPicked, Skills.GetResetTableData(eSKILL_RESET_TYPE.NATURE, slotSubType));
        Object.Active = Price is not null;
        CharacterSlotManager golfers = Golfers;
        int allPoints = golfers.GetUsedPoints(golfer, eCHAR_POINT.NATURE);
        List<int> pointsPerSkill = [.. Skills.GetNatureSkills(golfer)
            .Select(natureSkill => golfers.GetUsedPoints(golfer, natureSkill.group_idx)).Where(static points => points > 0)
            .DefaultIfEmpty()];
        MaxReturnedPoints = slotSubType switch
        {
            eSKILL_RESET_TYPE_SUB.CHOICE => pointsPerSkill.Max(),
            eSKILL_RESET_TYPE_SUB.CHOICE_OUT => allPoints - pointsPerSkill.Min(),
            _ => allPoints,
        };
        string pointsKey = slotSubType == eSKILL_RESET_TYPE_SUB.RESET ? "GOLFER_POINTS_BACK" : "GOLFER_POINTS_UP_TO";
        m_Points.text = CTextData.GetTextFormat(pointsKey, MaxReturnedPoints);
        m_Count.text = $"{Price?.costCount}";
    }

    public void OnClick() => pickCallback?.Invoke(this);
}
