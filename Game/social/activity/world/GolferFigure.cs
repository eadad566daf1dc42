using System.Numerics;

namespace Plumefrolic;

/// <summary>A drawn golfer who stands, walks or works.</summary>
public sealed class GolferFigure : Component
{
    const float FramesPerSecond = 10f;

    static readonly (string Name, int Pictures)[] Motions = [("IDLE", 1), ("WALK", 8), ("WORK", 4)];

    public Image m_Picture;

    readonly Sprite?[]?[] pictures = new Sprite?[Motions.Length][];
    eCHAR_TYPE golfer;
    eMotion motion;
    float time;

    public enum eMotion
    {
        Idle,
        Walk,
        Work,
    }

    /// <summary>The pictures face left.</summary>
    public bool FacesRight { set => m_Picture.Transform.LocalScale = new Vector3(value ? -1f : 1f, 1f, 1f); }

    public void Show(eCHAR_TYPE newGolfer)
    {
        golfer = newGolfer;
        Array.Clear(pictures);
        Play(eMotion.Idle);
    }

    /// <summary>
    /// Loads the pictures of a motion when they are first needed, because loading those of a whole team would delay the campus.
    /// </summary>
    public void Play(eMotion newMotion)
    {
        (motion, time) = (newMotion, 0f);
        m_Picture.Sprite = (pictures[(int)newMotion] ??= LoadPictures(newMotion))[0];
    }

    Sprite?[] LoadPictures(eMotion motionToLoad)
    {
        (string name, int count) = Motions[(int)motionToLoad];
        return [.. Enumerable.Range(1, count)
            .Select(number => ResourceLoader.Load<Sprite>($"{PathData.UI_PATH}CAMPUS/{golfer}_{name}_{number}"))];
    }

    protected override void OnFrame()
    {
        if (pictures[(int)motion] is not { Length: > 1 } sprites) return;
        time += Clock.Delta * (motion == eMotion.Work ? FramesPerSecond / 2f : FramesPerSecond);
        m_Picture.Sprite = sprites[(int)time % sprites.Length];
    }
}
