using System.Numerics;

namespace Plumefrolic;

/// <summary>A note on the board. Clicking it opens its menu.</summary>
public sealed class ClubNoticeMessageNew : InfinityCell<ClubNoticeChatData>
{
    const float DefaultSize = 20f, LargeSize = 25f;

    /// <summary>The angles of the notes, none of which is quite straight.</summary>
    static readonly float[] Angles = [-1.5f, 1.2f, -0.8f, 1.4f, -1f, 1.6f];

    public SceneObject m_Paper;

    /// <summary>Papers in several colours, of which one is visible.</summary>
    public SceneObject[] m_Colours = [];

    public Q4Text m_Text;
    public Image m_Emoticon;
    public UI_PlayerPicture m_Face;
    public Q4Text m_Nick;
    public Q4Text m_Date;

    ClubNoticeChatData note;

    protected override void Show(ClubNoticeChatData entry)
    {
        note = entry;
        Object.Name = $"Note{entry.SlotId}";
        m_Paper.Transform.LocalEuler = new Vector3(0f, 0f, Angles[entry.SlotId % Angles.Length]);
        UIUtil.ShowOnly(m_Colours, entry.SlotId % m_Colours.Length);
        // other versions may have more emoticons
        EmoticonData? emoticon = entry.Note.Emoticon > 0 ? Emoticons.GetEmoticon(entry.Note.Emoticon) ?? Emoticons.All.FirstOrDefault()
            : null;
        m_Text.text = emoticon is null ? entry.Note.Text : "";
        m_Text.Size = Q4.ClanNoticeManager.BigFont ? LargeSize : DefaultSize;
        m_Emoticon.Object.Active = emoticon is not null;
        if (emoticon is not null) EmoticonMotion.Show(emoticon, m_Emoticon);
        UI_ClanUtil.ShowFace(entry.Note.Player, m_Face);
        m_Nick.text = entry.Note.Author;
        m_Date.text = TimeManager.GetTimeStringForClanLog(entry.Time);
    }

    public void OnClick() => UIWindowManager.Instance?.ShowClanNoticeBubble()?.Setup(m_Paper.Rect, note);
}
