namespace NetMessage;

public enum eCLUB_TYPE
{
    CT_1W = 0,
    CT_2W = 1,
    CT_3W = 2,
    CT_4W = 3,
    CT_5W = 4,
    CT_HB = 5,
    CT_3I = 6,
    CT_4I = 7,
    CT_5I = 8,
    CT_6I = 9,
    CT_7I = 10,
    CT_8I = 11,
    CT_9I = 12,
    CT_PW = 13,
    CT_AW = 14,
    CT_SW = 15,
    CT_LP = 16,
    CT_MP = 17,
    CT_SP = 18,
    CT_MAX = 19,
}
