namespace Plumefrolic;

/// <summary>
/// A small card about the sender of a message, with a button for the profile. It closes when the player clicks anything else.
/// </summary>
public sealed class UI_ProfileViewer : Component
{
    public UI_PlayerPicture m_Face;
    public Q4Text m_Name;
    public SceneObject m_House;

    public long VexaKey { get; private set; }

    public string UserName { get; private set; } = "";

    protected override void OnCreated() => Object.GetOrAdd<UIDeselectHandler>().DeselectCallback = () => Object.Active = false;

    public void Init(ChatMessage message)
    {
        (VexaKey, UserName) = (message.VexaKey, message.UserName);
        m_Face.Show(VexaKey, message.Leader);
        m_Name.text = UserName;
        m_House.Active = HouseKey.IsHouse(VexaKey);
        Object.Active = true;
        Pointers.Select(Object);
    }

    public void GoProfile()
    {
        Object.Active = false;
        PlayerProfile.ReqFriendData(VexaKey, UserName);
    }
}
