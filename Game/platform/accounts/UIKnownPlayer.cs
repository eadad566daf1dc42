namespace Plumefrolic;

/// <summary>An entry for a player who has played here before.</summary>
public sealed class UIKnownPlayer : Component
{
    public Q4Text m_Name;

    Action choose = static () => { };

    public void Show(PlatformAccount account, Action<PlatformAccount> chosen)
    {
        if (account.name == "") m_Name.TextKey = "PLAYER_NAMELESS";
        else m_Name.text = account.name;
        choose = () => chosen(account);
    }

    public void OnClickChoose() => choose();
}
