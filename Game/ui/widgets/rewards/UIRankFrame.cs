namespace Plumefrolic;

/// <summary>Gives a tile the colours of a rank: its edge, which lies on the same object, and the ground within.</summary>
public sealed class UIRankFrame : Component
{
    /// <summary>What the screens call the colours. A rank's lip and its ground, from top to bottom, are called after it.</summary>
    static readonly string[] Ranks = ["common", "fine", "rare", "epic", "legend", "plume"];

    public Leaf m_Ground;

    /// <summary>A light that passes slowly over legends.</summary>
    [Optional] public SceneObject? m_Shine;

    Leaf Edge => field ??= Object.Get<Leaf>()!;

    /// <summary>The colour of the rank that is shown.</summary>
    public Color Color => Edge.Face;

    /// <summary>Things without a rank look like those of the lowest.</summary>
    public void Show(int rank)
    {
        string name = Ranks[Math.Clamp(rank, 1, Ranks.Length) - 1];
        Dictionary<string, Color> colors = Template.Parts.Colors;
        (Edge.Face, Edge.LipColor) = (colors[name], colors[name + "Lip"]);
        (m_Ground.Face, m_Ground.FaceBottom) = (colors[name + "Pale"], colors[name + "Full"]);
        m_Shine?.Active = rank >= (int)eITEM_RANK.LEGENDARY;
    }
}
