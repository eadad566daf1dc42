namespace Plumefrolic;

/// <summary>The special rules under which a task was played: after a failure they tell what to prepare for.</summary>
public sealed class UIResultPlayQuestSpecialRuleInfo : Component
{
    public SceneObject m_PlayQuestRuleContentIcon;

    public void SetUI()
    {
        Object.Active = true;
        InGameSpecialRuleData[] shown = [.. SpecialRules.CurrentSpecialRuleInfos.Where(static rule => rule.display)];
        var icons = UIUtil.CreateGameObject<UI_PlayQuestSpecialRuleIcon>(m_PlayQuestRuleContentIcon, shown.Length);
        for (int i = 0; i < icons.Count; i++) icons[i].SetData(shown[i]);
    }
}
