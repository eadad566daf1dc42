namespace Plumefrolic;

/// <summary>Asks before gear or cards are taken apart. The yield is shown below the question.</summary>
public abstract class GearSellConfirmPopup : GearConfirmPopup
{
    public Q4Text m_Message;

    /// <summary>Shown if one of the items has a high rank.</summary>
    public SceneObject m_Warning;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Message.text = metadata.Get("message", "");
        m_Warning.Active = metadata.Get("IS_WARNING", false);
    }
}
