namespace Plumefrolic;

/// <summary>Gives a tile the colours of a rank: its edge, which is on the same object, and its background.</summary>
public sealed class UIRankFrame : Component
{
    /// <summary>The names of the ranks' colours in templates. Those of the edge's lip and of the background start with them.</summary>
    static readonly string[] RankColorNames = ["common", "fine", "rare", "epic", "legend", "plume"];

    public Leaf m_Ground;

    /// <summary>A light that moves slowly across items from the legendary rank on.</summary>
    [Optional] public SceneObject? m_Shine;

    Leaf Edge => field ??= Object.Get<Leaf>()!;

    /// <summary>The colour of the current rank.</summary>
    public Color Color => Edge.Face;

    /// <summary>Items without a rank look like those of the lowest one.</summary>
    public void Show(int rank)
    {
        string name = RankColorNames[Math.Clamp(rank, 1, RankColorNames.Length) - 1];
        Dictionary<string, Color> colors = Template.Parts.Colors;
        (Edge.Face, Edge.LipColor) = (colors[name], colors[name + "Lip"]);
        (m_Ground.Face, m_Ground.FaceBottom) = (colors[name + "Pale"], colors[name + "Full"]);
        m_Shine?.Active = rank >= (int)eITEM_RANK.LEGENDARY;
    }
}
