using System.Numerics;

namespace Plumefrolic;

/// <summary>A level on the season's road, with the free prize above and the prize of the pass below.</summary>
public sealed class UIBirdiePassRewardItem : InfinityCell<PassLevel>
{
    public Lettering m_level;

    /// <summary>Each group of ten levels has its own badge.</summary>
    public Image m_levelIcon;
    public Leaf m_Road;
    public SceneObject m_Current;
    public UIBirdiePassRewardDetailsItem m_Free;
    public UIBirdiePassRewardDetailsItem m_Birdie;
    public Color m_ReachedColor;
    public Color m_RoadAhead;

    /// <summary>The frame in which prizes last sprang up, so that all of them make a single sound.</summary>
    static int lastSoundFrame;

    UIGroup Group => field ??= Object.Get<UIGroup>()!;

    protected override void Show(PassLevel level)
    {
        Object.Name = $"Level{level.Free.m_birdiePassLevel}";
        m_level.Content = $"{level.Free.m_birdiePassLevel}";
        UIUtil.ChangeSprite(PathData.IMAGE_BIRDIE_PASS_PATH, $"UI_BIRDIEPASS_LEVEL_BG_{(level.Birdie.m_birdiePassLevel + 9) / 10}",
            m_levelIcon);
        m_Road.Face = level.IsReached ? m_ReachedColor : m_RoadAhead;
        m_Current.Active = level.IsCurrent;
        m_Free.Show(level.Free);
        m_Birdie.Show(level.Birdie);
        if (!level.SeenLevels.Add(level.Free.m_birdiePassLevel)) return;
        m_Free.PlayUnlockMotion();
        m_Birdie.PlayUnlockMotion();
        if (lastSoundFrame == Clock.Frame) return;
        lastSoundFrame = Clock.Frame;
        SoundManager.Instance?.PlayGameSE("SE_UI_birdiepass_box", 1f);
    }

    public override void OnNormalize(float normalize, Vector2 scrollPadding) => Fade(Group, normalize);
}
