using System.Xml;

namespace Plumefrolic;

/// <content>Reads tasks from an XML file, so that their authors can test them before they are packed.</content>
public sealed partial class QuestManager
{
    /// <summary>Adds the rows of a file to an act, until the program ends.</summary>
    public void Parse(XMLDoc file, uint act)
    {
        foreach (XmlElement row in file.SelectNodes("/db/QUEST"))
        {
            QuestData task = Read(row, act);
            if (ActTasks.CanCheck(task.mType) && !mdicQuestData.ContainsKey(task.mID)) Add(task);
            else Log.Warn($"Task {task.mID} is of an unknown kind, or its number is already used.");
        }
    }

    static QuestData Read(XmlElement row, uint act) => new()
    {
        mID = XMLUtil.TryParse<ushort>(row.GetAttribute("ID")),
        mType = XMLUtil.StringToEnum(row.GetAttribute("TYPE"), eQUEST_TYPE.MAX),
        mDesc = row.GetAttribute("DESC"),
        mCount = XMLUtil.TryParse<int>(row.GetAttribute("COUNT")),
        m_strValue = row.GetAttribute("VALUE"),
        childQuestId = row.GetAttribute("CHILD_QUEST"),
        mHole = XMLUtil.TryParse<uint>(row.GetAttribute("HOLE")),
        mChar = XMLUtil.StringToEnum(row.GetAttribute("CHARACTER"), eCHAR_TYPE.ALL),
        mACT = act,
        IsDraft = true,
    };

    [CheatMenu("Cheat/Quest/ReadXml", Help = "An XML file with rows /db/QUEST: tasks for the act that was chosen last")]
    static void ReadXml(string file) => Quests.Parse(new XMLDoc(File.ReadAllText(file), textXML: true), Story.ChosenAct.mID);
}
