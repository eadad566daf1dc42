using static NetMessage.eCHAR_TYPE;

namespace Plumefrolic.Server;

/// <summary>The captains whom everybody meets, as long as few others play: each with the golfer that leads the team.</summary>
static class HousePlayers
{
    public static readonly (string Name, eCHAR_TYPE Golfer)[] All =
    [
        ("Oswin", D01), ("Tilda", D02), ("Corin", D03), ("Mabry", D04), ("Jessa", D01), ("Pell", D02), ("Hobb", D03), ("Orla", D04),
        ("Greta", D02), ("Rolf", D03), ("Maudie", D04), ("Anders", D01), ("Britta", D02), ("Tamsin", D03), ("Ulla", D04), ("Nils", D01),
        ("Farah", D03), ("Selim", D04), ("Noor", D01), ("Cassia", D02), ("Bashir", D03), ("Leila", D04), ("Yusra", D01), ("Tarek", D02),
        ("Paolo", D04), ("Inez", D01), ("Dario", D02), ("Dina", D03), ("Lucio", D04), ("Bibi", D01), ("Nico", D02), ("Romy", D03),
        ("Amos", D01), ("Clover", D02), ("Hattie", D03), ("Jonah", D04), ("Posy", D01), ("Ezra", D02), ("Fern", D03), ("Morag", D02),
        ("Callum", D03), ("Ailsa", D04), ("Fergus", D01), ("Isla", D02), ("Ewan", D03), ("Rhona", D04), ("Mei", D03), ("Haru", D04),
        ("Jun", D01), ("Kaori", D02), ("Tomo", D03), ("Hana", D04), ("Minh", D01), ("Edith", D04), ("Walter", D01), ("Agnes", D02),
        ("Horace", D03), ("Pearl", D04), ("Albie", D01), ("Nell", D02),
    ];
}
