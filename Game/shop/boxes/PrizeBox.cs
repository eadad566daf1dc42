namespace Plumefrolic;

/// <summary>A box in 3D, placed far from everything else, with its own camera.</summary>
public sealed class PrizeBox : Component
{
    const string Template = "PRIZE_BOX";

    public MeshRenderer m_Body;
    public MeshRenderer m_Lid;
    public Camera m_Eye;

    /// <summary>The nest in which the box lies.</summary>
    public SceneObject m_Stage;

    /// <summary>The Great Lark, who flies overhead if the box contains a legendary item.</summary>
    public SceneObject m_Omen;

    /// <summary>The flag behind the nest, which shows the wind that brings the boxes.</summary>
    public HoleFlag m_Flag;

    /// <summary>The effect of the box for a hole in one.</summary>
    public SceneObject m_Ace;

    /// <summary>The animation of the player's keys.</summary>
    public ClipPlayer m_Keys;
    public SceneObject[] m_Key;

    public ClipPlayer Animation => field ??= Object.Get<ClipPlayer>()!;

    public static PrizeBox? Create() => CUtil.Instanciate(null, PathData.CHARACTER_COMMON_PATH + Template)?.Get<PrizeBox>();

    /// <param name="picture">The flat picture of a box. Some boxes have no 3D model.</param>
    public static bool HasModel(string picture) => ResourceLoader.Load<Mesh>($"Things/{picture}-body") is not null;

    public void SetMeshes(string picture)
    {
        m_Body.Mesh = ResourceLoader.Load<Mesh>($"Things/{picture}-body");
        m_Lid.Mesh = ResourceLoader.Load<Mesh>($"Things/{picture}-lid");
    }

    public void SetWind(float wind) =>
        m_Flag.SetWind(System.Numerics.Vector3.Transform(System.Numerics.Vector3.UnitX, Transform.Rotation), wind);

    public void Sound(string name) => SoundManager.Instance?.PlayGameSE(name, 1f);
}
