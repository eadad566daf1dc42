namespace Plumefrolic;

/// <summary>An entry for a player who has played here before.</summary>
public sealed class UIKnownPlayer : Component
{
    public Q4Text m_Name;

    Action onClick = static () => { };

    public void Show(PlatformAccount account, Action<PlatformAccount> onChosen)
    {
        if (account.name == "") m_Name.TextKey = "PLAYER_NAMELESS";
        else m_Name.text = account.name;
        onClick = () => onChosen(account);
    }

    public void OnClickChoose() => onClick();
}
