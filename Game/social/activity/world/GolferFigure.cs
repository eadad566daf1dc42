using System.Numerics;

namespace Plumefrolic;

/// <summary>A painted golfer, who stands, walks or works.</summary>
public sealed class GolferFigure : Component
{
    const float PicturesPerSecond = 10f;

    static readonly (string Name, int Pictures)[] Motions = [("IDLE", 1), ("WALK", 8), ("WORK", 4)];

    public Image m_Picture;

    readonly Sprite?[][] pictures = new Sprite?[Motions.Length][];
    eMotion motion;
    float time;

    public enum eMotion
    {
        Stands,
        Walks,
        Works,
    }

    /// <summary>The pictures look to the left.</summary>
    public bool LooksRight { set => m_Picture.Transform.LocalScale = new Vector3(value ? -1f : 1f, 1f, 1f); }

    public void Show(eCHAR_TYPE golfer)
    {
        for (int i = 0; i < Motions.Length; i++)
            pictures[i] = [.. Enumerable.Range(1, Motions[i].Pictures)
                .Select(number => ResourceLoader.Load<Sprite>($"{PathData.UI_PATH}CAMPUS/{golfer}_{Motions[i].Name}_{number}"))];
        Play(eMotion.Stands);
    }

    public void Play(eMotion next)
    {
        (motion, time) = (next, 0f);
        m_Picture.Sprite = pictures[(int)next][0];
    }

    protected override void OnFrame()
    {
        if (pictures[(int)motion] is not { Length: > 1 } shown) return;
        time += Clock.Delta * (motion == eMotion.Works ? PicturesPerSecond / 2f : PicturesPerSecond);
        m_Picture.Sprite = shown[(int)time % shown.Length];
    }
}
