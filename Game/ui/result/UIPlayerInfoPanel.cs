using System.Collections;

namespace Plumefrolic;

/// <summary>The team's level and progress, which increase with all experience of its golfers.</summary>
public sealed class UIPlayerInfoPanel : Component
{
    public Lettering m_PlayerLevel;
    public UI_GetExpChecker m_PlayerGetExp;
    public UI_LevelGauge m_PlayerLvGauge;
    public SceneObject m_LevelUp;

    static CAccountLevelData Levels => CAccountLevelData.Instance;

    protected override void OnEnabled()
    {
        AccountInfoBeforeLevelUp before = Levels.m_accountInfoBeforeLevelUp;
        m_PlayerGetExp.SetExpTxt(before.gain_exp);
        m_LevelUp.Active = false;
        StartRoutine(FillGauge(before.exp, Levels.AccountInfo.PlayerAccountExp));
    }

    /// <summary>Each level takes the same time.</summary>
    IEnumerator FillGauge(uint startExp, uint endExp)
    {
        uint level = Levels.GetAccountLevelAsExpAmount(startExp);
        m_PlayerLevel.Content = $"{level}";
        float duration = (CGlobalData.Instance.globalDataValue?.animationTimeLevelUpPlayerGauge
            ?? 1f) * (Levels.GetAccountLevelAsExpAmount(endExp) - level + 1);
        for (float time = 0f; time < duration; time += Clock.Delta)
        {
            Show(startExp + (endExp - startExp) * time / duration);
            yield return null;
        }
        Show(endExp);

        void Show(float exp)
        {
            m_PlayerLvGauge.SetGaugePercentage(Levels.GetAccountProgress(exp));
            if (Levels.GetAccountLevelAsExpAmount(exp) is var newLevel && newLevel == level) return;
            level = newLevel;
            m_PlayerLevel.Content = $"{level}";
            m_LevelUp.Active = true;
            SoundManager.Instance?.PlayGameSE("SE_UI_Com_LevelUp", 1f);
        }
    }
}
