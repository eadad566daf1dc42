namespace Plumefrolic;

/// <summary>The special rules of a task. They are shown after a failure, so that the player can prepare for them.</summary>
public sealed class UIResultPlayQuestSpecialRuleInfo : Component
{
    public SceneObject m_PlayQuestRuleContentIcon;

    public void SetUI()
    {
        Object.Active = true;
        InGameSpecialRuleData[] visibleRules = [.. SpecialRules.CurrentSpecialRuleInfos.Where(static rule => rule.display)];
        var icons = UIUtil.CreateGameObject<UI_PlayQuestSpecialRuleIcon>(m_PlayQuestRuleContentIcon, visibleRules.Length);
        for (int i = 0; i < icons.Count; i++) icons[i].SetData(visibleRules[i]);
    }
}
