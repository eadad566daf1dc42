using System.Collections;

namespace Plumefrolic;

/// <summary>How much the league's gear has grown in a round.</summary>
public sealed class UIResultLeagueGear : Component
{
    public Image m_Face;
    public Lettering m_Level;
    public Q4Text m_GainValue;
    public SceneObject m_LevelUp;
    public Slider m_LevelGaugeUI;

    public void SetExpGear(SingleLeagueGearData gear)
    {
        UIUtil.ChangeSprite("Icons/", gear.Look?.img_icon ?? "bag", m_Face);
        m_GainValue.text = gear.m_AddBirdPoint > 0 ? $"+{gear.m_AddBirdPoint}" : "";
        m_LevelUp.Active = false;
        StartRoutine(FillGauge(gear));
    }

    public void OnClick() => UIWindowManager.Instance?.ShowSingleGearInfo();

    IEnumerator FillGauge(SingleLeagueGearData gear)
    {
        int level = gear.PrevShownLevel;
        float duration = (CGlobalData.Instance.globalDataValue?.animationTimeLevelUpPlayerGauge ?? 1f) * (gear.ShownLevel - level + 1);
        m_Level.Content = $"{level}";
        for (float time = 0f; time < duration; time += Clock.Delta)
        {
            int points = gear.PrevBirdPoint + (int)(gear.m_AddBirdPoint * time / duration);
            m_LevelGaugeUI.Value = gear.ProgressAt(points);
            if (points / gear.level_up_point > level && level < gear.Level) ActionLevelUp(++level);
            yield return null;
        }
        m_LevelGaugeUI.Value = gear.ProgressAt(gear.BirdPoint);
        if (level < gear.Level) ActionLevelUp(gear.Level);
    }

    void ActionLevelUp(int level)
    {
        m_Level.Content = $"{level}";
        m_LevelUp.Active = true;
        SoundManager.Instance?.PlayGameSE("SE_UI_Com_LevelUp", 1f);
    }
}
