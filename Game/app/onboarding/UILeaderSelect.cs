using System.Collections;

namespace Plumefrolic;

/// <summary>A new player meets the golfers and picks the one that leads the team.</summary>
public sealed class UILeaderSelect : UIMenuBase
{
    const float SliderSeconds = 0.5f;

    /// <summary>Stats, in whole points, that leave a slider empty, and what fills it.</summary>
    const float LeastStat = 100f, WholeSlider = 130f;

    const float Point = 10f;

    public Q4Text m_charName;
    public Q4Text m_charDescription;

    /// <summary>Power, control, impact, mental strength, putting.</summary>
    public Slider[] m_statSliders;

    readonly List<CharacterTypeSetter> characterTypeSetterList = [];
    LobbyStage stage;
    Routine? sliding;

    static CharacterSlotManager Slots => CharacterSlotManager.Instance;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        stage = new SceneObject(nameof(LobbyStage)).Add<LobbyStage>();
        stage.Build(Slots.m_leaderCharacter);
        Object.GetAllBelow(characterTypeSetterList);
        foreach (CharacterTypeSetter setter in characterTypeSetterList) setter.LeaderSelectCallback = ChangeLeader;
        ShowLeader(Slots.m_leaderCharacter);
    }

    void ChangeLeader(eCHAR_TYPE type)
    {
        if (type == Slots.m_leaderCharacter) return;
        Slots.m_leaderCharacter = type;
        stage.Show(type);
        stage.Greet();
        ShowLeader(type);
    }

    void ShowLeader(eCHAR_TYPE type)
    {
        foreach (CharacterTypeSetter setter in characterTypeSetterList) setter.IsActive = setter.charType == type;
        m_charName.TextKey = $"NPC_NAME_{type}";
        m_charDescription.TextKey = $"LEADER_STORY_{type}";
        sliding?.Stop();
        sliding = StartRoutine(MoveSliders(CharacterStats.Of(Slots.MakeDeckInfo(type))));
    }

    IEnumerator MoveSliders(int[] stats)
    {
        float[] from = [.. m_statSliders.Select(slider => slider.Value)];
        for (float time = 0f; time < SliderSeconds;)
        {
            yield return null;
            time += Clock.Delta;
            for (int i = 0; i < m_statSliders.Length; i++)
                m_statSliders[i].Value = float.Lerp(from[i], (stats[i] / Point - LeastStat) / WholeSlider, Math.Min(time / SliderSeconds, 1f));
        }
    }

    void OnClickConfirm() => UIWindowManager.Instance?.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_TeamNameSetting");
}
