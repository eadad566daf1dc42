using System.Globalization;

namespace Plumefrolic;

/// <summary>Sends events defined in a template when a button or an animation triggers it.</summary>
public class MessageMaker : Component
{
    public List<Message> m_Message = [];

    public void FireEvent()
    {
        foreach (Message message in m_Message) message.Send();
    }

    /// <param name="strParanIndex">Indices in the list, separated by commas or spaces.</param>
    public void FireEventIndex(string strParanIndex)
    {
        foreach (string part in strParanIndex.Split(',', ' '))
            if (int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out int index) && index < m_Message.Count)
                m_Message[index].Send();
    }
}
