namespace Plumefrolic;

/// <summary>Links the player to an external account. Hidden if the platform doesn't support it.</summary>
public sealed class UIAccountLink : Component
{
    public AuthV4.ProviderType m_Provider;
    public Q4Button m_Button;
    public Q4Text m_Text;

    protected override void OnCreated()
    {
        Object.Active = Vexa.Instance?.m_ProviderTypeList.Contains(m_Provider) == true;
        bool isLinked = Login.IsLinked(m_Provider);
        m_Button.Interactable = !isLinked;
        m_Text.TextKey = isLinked ? "OPTION_ACCOUNT_LINK_ON" : "OPTION_ACCOUNT_LINK_OFF";
    }

    public void OnClickConnect() => Vexa.Instance?.Connect(m_Provider);
}
