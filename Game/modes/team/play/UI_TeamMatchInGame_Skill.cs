using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>The skill that the golfer has found on the hole. It flies in, waits, and disappears with a punch when it is used.</summary>
public sealed class UI_TeamMatchInGame_Skill : Component
{
    /// <summary>By how much the icon grows, twice, before it flies to its place.</summary>
    const float GrowthScale = 0.2f;

    const float PulseScale = 0.5f, PulseCount = 5f;

    /// <summary>The start of the flight, above the golfer who has found the skill.</summary>
    static readonly Vector2 FlightStart = new(0f, 240f);

    public Image m_SkillIcon;
    public Q4Text m_SkillName;

    /// <param name="isUse">Whether it disappears afterwards.</param>
    public IEnumerator SetSkill(SKILL skillType, bool isUse, float speed)
    {
        if (CSkillData.Instance.GetSkill(skillType) is not { } skill) yield break;
        UIUtil.ChangeSprite(PathData.IMAGE_INGAME_PATH, skill.m_skillIcon, m_SkillIcon);
        m_SkillName.TextKey = skill.m_sSkillName;
        Object.Active = true;
        for (float progress = 0f; progress < 1f; progress += Clock.Delta * speed)
        {
            Transform.LocalScale =
                new Vector3(1f + (isUse ? PulseScale * (1f - progress) * MathF.Sin(progress * PulseCount * MathF.Tau)
                    : GrowthScale * MathF.Abs(MathF.Sin(progress * MathF.Tau))));
            if (!isUse) Rect.Shift = FlightStart * (1f - Math.Clamp(2f * progress - 1f, 0f, 1f));
            yield return null;
        }
        (Transform.LocalScale, Rect.Shift) = (Vector3.One, default);
        if (isUse) Object.Active = false;
    }
}
