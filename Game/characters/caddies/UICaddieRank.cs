namespace Plumefrolic;

/// <summary>A caddie's rank in stars.</summary>
public sealed class UICaddieRank : Component
{
    /// <summary>Bright ones, each over a pale one.</summary>
    public SceneObject[] m_Stars;

    public int Rank
    {
        set
        {
            for (int i = 0; i < m_Stars.Length; i++) m_Stars[i].Active = i < value;
        }
    }
}
