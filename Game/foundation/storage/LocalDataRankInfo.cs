/*
 * Holds one player's rank as XML attributes, within the list that LocalDataRankInfoContainer
 * saves.
 */
using System.Xml.Serialization;

namespace Plumefrolic;

public sealed class LocalDataRankInfo
{
    [XmlAttribute("UserVexaKey")] public long userVexaKey;
    [XmlAttribute("Rank")] public int rank;
    [XmlAttribute("IsMyPlayer")] public bool myPlayer;
}
