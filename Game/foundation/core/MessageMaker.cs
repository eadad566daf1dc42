using System.Globalization;

namespace Plumefrolic;

/// <summary>Sends the events that a template gives it, when a button or an animation says so.</summary>
public class MessageMaker : Component
{
    public List<Message> m_Message = [];

    public void FireEvent()
    {
        foreach (Message message in m_Message) message.Send();
    }

    /// <param name="strParanIndex">Places in the list, with commas or blanks between them.</param>
    public void FireEventIndex(string strParanIndex)
    {
        foreach (string piece in strParanIndex.Split(',', ' '))
            if (int.TryParse(piece, NumberStyles.None, CultureInfo.InvariantCulture, out int index) && index < m_Message.Count)
                m_Message[index].Send();
    }
}
