using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>The skill that the golfer has found on the hole: it comes, waits, and is spent.</summary>
public sealed class UI_TeamMatchInGame_Skill : Component
{
    const float Larger = 0.3f;

    public Image m_SkillIcon;
    public Q4Text m_SkillName;

    /// <param name="isUse">It leaves afterwards.</param>
    public IEnumerator SetSkill(SKILL skillType, bool isUse, float speed)
    {
        if (CSkillData.Instance.GetSkill(skillType) is not { } skill) yield break;
        UIUtil.ChangeSprite(PathData.IMAGE_INGAME_PATH, skill.m_skillIcon, m_SkillIcon);
        m_SkillName.TextKey = skill.m_sSkillName;
        Object.Active = true;
        for (float share = 0f; share < 1f; share += Clock.Delta * speed)
        {
            Transform.LocalScale = new Vector3(1f + Larger * MathF.Sin(share * MathF.PI));
            yield return null;
        }
        Transform.LocalScale = Vector3.One;
        if (isUse) Object.Active = false;
    }
}
