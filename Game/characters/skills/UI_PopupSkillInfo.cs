namespace Plumefrolic;

/// <summary>What a shot skill does, where it can be used and with which clubs.</summary>
public sealed class UI_PopupSkillInfo : UIPopupBase
{
    /// <summary>Costs are kept in hundredths.</summary>
    const int UnitsPerPoint = 100;

    public Q4Text m_Name;
    public Q4Text m_Desc;

    /// <summary>Cost, distance, height, spin, ground and clubs.</summary>
    public Q4Text[] m_Values;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata?.Get<CSkill>(nameof(CSkill)) is { } skill) SetData(skill);
    }

    void SetData(CSkill skill)
    {
        m_Name.TextKey = skill.m_sSkillName;
        m_Desc.text = skill.Description;
        string[] values =
        [
            $"{skill.m_nUseSkillPoint / UnitsPerPoint}",
            DescribeValue(skill.m_eDistUnion, skill.m_fDistValue),
            DescribeValue(skill.m_eAngleUnion, skill.m_fAngleValue),
            DescribeValue(skill.m_eSpinUnion, skill.m_fSpinValue),
            CTextData.GetText($"SKILL_GROUND_{skill.m_eAvailableTerrainType}"),
            skill.m_sClubEnable.Replace('_', '~'),
        ];
        for (int i = 0; i < m_Values.Length; i++) m_Values[i].text = values[i];
    }

    static string DescribeValue(eUNION_TYPE union, float value) =>
        CUtil.GetUnionDescString(union, value) is { Length: > 0 } text ? text : "-";
}
