namespace Plumefrolic;

/// <summary>Asks before gear or cards are taken apart. What they become is shown below.</summary>
public abstract class GearSellQuestion : GearQuestion
{
    public Q4Text m_Message;

    /// <summary>There is something of a high rank among it.</summary>
    public SceneObject m_Warning;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Message.text = metadata.Get("message", "");
        m_Warning.Active = metadata.Get("IS_WARNING", false);
    }
}
