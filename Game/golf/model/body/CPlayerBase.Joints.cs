namespace Plumefrolic;

/// <content>The joints that objects are attached to, and the eyes.</content>
public partial class CPlayerBase
{
    const float BlinkTime = 0.12f;

    Transform? m_sPlayerBackTransform;
    Transform? m_sPlayerBackSpine2Transform;
    Transform? m_sPlayerGlassTransform;

    SkinnedRenderer? m_sBlinkBlendShapeRenderer;
    int m_nBlinkBlendShapeIndex;
    float m_fNextBlinkTime = 5f;
    float m_fPrevBlinkTime = -1f;
    (int Color, GAZE Gaze) eyes = (1, GAZE.AHEAD);

    public Transform? m_sPlayerNeckTransform { get; private set; }

    /// <summary>The joint for objects in the left hand.</summary>
    public Transform? m_sPlayerDummyLeftTransform { get; private set; }

    public Transform? m_sPlayerDummyRightTransform { get; private set; }

    public Transform? GetPlayerGlassTransform() => m_sPlayerGlassTransform;

    void InitTransform(Transform body)
    {
        m_sPlayerBackTransform = body.FindDescendant("Bone001_BACK");
        m_sPlayerBackSpine2Transform = body.FindDescendant("Bip01 Spine2");
        m_sPlayerGlassTransform = body.FindDescendant("Bip01 Head");
        m_sPlayerNeckTransform = body.FindDescendant("Bip01 Neck");
        m_sPlayerDummyLeftTransform = body.FindDescendant("Bip01 Prop2");
        m_sPlayerDummyRightTransform = body.FindDescendant("Bip01 Prop1");
        m_sBlinkBlendShapeRenderer = body.Object.GetAllInChildren<SkinnedRenderer>()
            .Find(renderer => renderer.Object.Name.EndsWith("_HDEYE", StringComparison.Ordinal));
        BlendShape[] shapes = m_sBlinkBlendShapeRenderer?.Mesh?.Shapes ?? [];
        m_nBlinkBlendShapeIndex = Math.Max(0, Array.FindLastIndex(shapes, shape => shape.Name.Contains("SMILE01")));
        if (shapes.Length == 0) m_sBlinkBlendShapeRenderer = null;
        eyes = (1, GAZE.AHEAD);
    }

    /// <summary>The eyes are painted on the face, so each colour has its own face texture. Number 1 is the golfer's default.</summary>
    public void SetEyeColor(int eyecolor) => SetEyes(Math.Max(1, eyecolor), eyes.Gaze);

    public GAZE Gaze { get => eyes.Gaze; set => SetEyes(eyes.Color, value); }

    void SetEyes(int color, GAZE gaze)
    {
        if ((color, gaze) == eyes || m_sPlayerObject is null) return;
        string path = string.Format(PathData.CHARACTER_BASE_PATH, mCharType) + $"{mCharType}T{color:00}EYE";
        string suffix = gaze == GAZE.AHEAD ? "" : gaze == GAZE.LEFT ? "_L" : "_R";
        Texture? face = color == 1 && suffix == "" ? m_sPlayerAnimator?.Model?.Texture : ResourceLoader.Load<Texture>(path + suffix);
        if (face is not { } texture) return;
        foreach (MeshRenderer renderer in m_sPlayerObject.GetAllInChildren<MeshRenderer>())
            if (renderer.Object.Name.Contains("_HD"))
                foreach (Material material in renderer.GetOwnMaterials()) material.Texture = texture;
        eyes = (color, gaze);
    }

    /// <summary>
    /// Whether the golfer blinks by itself during the current animation. The other animations move the eyelids themselves.
    /// </summary>
    public virtual bool IsStateBlink() => m_sPlayerAnimator?.CurrentStateName
        is "LOBBY_EQUIPMENT_STAND01" or "LOBBY_MATCH_FIGHTING_STAND01" or "LOBBY_MATCH_STAND01";

    /// <param name="openratio">1 for open eyes, 0 for closed ones.</param>
    public void SetBlink(float openratio) => m_sBlinkBlendShapeRenderer?.SetShapeWeight(m_nBlinkBlendShapeIndex, 1f - openratio);

    /// <summary>Closes the eyes for a moment every few seconds, now and then twice in a row.</summary>
    void UpdateBlink(float seconds)
    {
        if (m_sBlinkBlendShapeRenderer is null || !IsShow()) return;
        bool wasWaiting = m_fNextBlinkTime > 0f;
        m_fNextBlinkTime -= seconds;
        if (wasWaiting && m_fNextBlinkTime < 0f) m_fNextBlinkTime = 0f;
        if (!wasWaiting && IsStateBlink())
        {
            float angle = Math.Clamp(m_fNextBlinkTime * MathF.PI / BlinkTime, -MathF.PI, 0f);
            SetBlink(Math.Clamp(MathF.Sin(angle) + 1f, 0f, 1f));
        }
        if (m_fNextBlinkTime >= -BlinkTime) return;
        bool blinksTwice = m_fPrevBlinkTime > 1f && RandomSource.Shared.Range(0, 5) == 0;
        m_fNextBlinkTime = m_fPrevBlinkTime = blinksTwice ? 0.2f : RandomSource.Shared.Range(4f, 6f);
    }
}
