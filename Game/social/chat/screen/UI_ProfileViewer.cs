using System.Numerics;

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

    /// <summary>Opens beside a row, but not beyond the ends of the visible list.</summary>
    public void Init(ChatMessage message, UIRect row, UIRect list)
    {
        (VexaKey, UserName) = (message.VexaKey, message.UserName);
        m_Face.Show(VexaKey, message.Leader);
        m_Name.text = UserName;
        m_House.Active = HouseKey.IsHouse(VexaKey);
        Object.Active = true;
        Pointers.Select(Object);

        float rowHeight = list.ToLocalPoint(row.ToWorldPoint(new Vector3(row.Bounds.Center, 0f))).Y, margin = Rect.Size.Y / 2f;
        var place = new Vector3(0f, Math.Clamp(rowHeight, list.Bounds.Y + margin, list.Bounds.Top - margin), 0f);
        Transform.Position = Transform.Position with { Y = list.ToWorldPoint(place).Y };
    }

    public void GoProfile()
    {
        Object.Active = false;
        PlayerProfile.ReqFriendData(VexaKey, UserName);
    }
}
