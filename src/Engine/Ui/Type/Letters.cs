using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// Joins letters that are stored in pieces, such as an e and its accent or the parts of a Korean syllable: some systems write the names of
/// folders so, and some keyboards type so. It also knows the capitals and accents of all alphabets, because the game runs without the
/// system's own tables for these.
/// </summary>
public static class Letters
{
    private const int firstSyllable = 0xac00, syllables = 11172, firstLead = 0x1100, firstVowel = 0x1161, firstTail = 0x11a7, vowels = 21, tails = 28;

    /// <summary>For each accent, the letters that take it, each followed by the letter with the accent.</summary>
    private static readonly Dictionary<int, string> accented = new()
    {
        ['\u0300'] = "AÀEÈIÌNǸOÒUÙWẀYỲaàeèiìnǹoòuùwẁyỳÂẦÊỀÔỒÜǛâầêềôồüǜĂẰăằƠỜơờƯỪưừЕЀИЍеѐиѝ",
        ['\u0301'] = "AÁCĆEÉGǴIÍLĹMḾNŃOÓRŔSŚUÚWẂYÝZŹaácćeégǵiílĺmḿnńoórŕsśuúwẃyýzźÂẤÅǺÆǼÊẾÔỐØǾÜǗâấåǻæǽêếôốøǿüǘĂẮăắĒḖēḗŌṒōṓƠỚơớƯỨưứΑΆΕΈΗΉΙΊΟΌΥΎΩΏαάεέηήιίοόυύωώϊΐϋΰГЃКЌгѓкќ",
        ['\u0302'] = "AÂCĈEÊGĜHĤIÎJĴOÔSŜUÛWŴYŶZẐaâcĉeêgĝhĥiîjĵoôsŝuûwŵyŷzẑẠẬạậẸỆẹệỌỘọộ",
        ['\u0303'] = "AÃEẼIĨNÑOÕUŨYỸaãeẽiĩnñoõuũyỹÂẪÊỄÔỖâẫêễôỗĂẴăẵƠỠơỡƯỮưữ",
        ['\u0304'] = "AĀEĒGḠIĪOŌUŪaāeēgḡiīoōuūÆǢÜǕæǣüǖИӢУӮиӣуӯḶḸḷḹṚṜṛṝ",
        ['\u0306'] = "AĂEĔGĞIĬOŎUŬaăeĕgğiĭoŏuŭАӐЕӖЖӁИЙУЎаӑеӗжӂийуўẠẶạặ",
        ['\u0307'] = "AȦBḂCĊDḊEĖFḞGĠHḢIİMṀNṄPṖRṘSṠTṪYẎZŻaȧbḃcċdḋeėfḟgġhḣmṁnṅpṗrṙsṡtṫyẏzżŠṦšṧ",
        ['\u0308'] = "AÄEËHḦIÏOÖUÜWẄYŸaäeëhḧiïoötẗuüwẅyÿΙΪΥΫιϊυϋІЇЕЁОӦеёоӧії",
        ['\u0309'] = "AẢEẺIỈOỎUỦYỶaảeẻiỉoỏuủyỷÂẨÊỂÔỔâẩêểôổĂẲăẳƠỞơởƯỬưử",
        ['\u030a'] = "AÅUŮaåuů",
        ['\u030b'] = "OŐUŰoőuűУӲуӳ",
        ['\u030c'] = "AǍCČDĎEĚGǦHȞIǏLĽNŇOǑRŘSŠTŤUǓZŽaǎcčdďeěgǧhȟiǐjǰlľnňoǒrřsštťuǔzžÜǙüǚƷǮʒǯ",
        ['\u030f'] = "AȀEȄIȈOȌaȁeȅiȉoȍ",
        ['\u031b'] = "OƠUƯoơuưÒỜÓỚÕỠÙỪÚỨòờóớõỡùừúứŨỮũữỌỢọợỎỞỏởỤỰụựỦỬủử",
        ['\u0323'] = "AẠDḌEẸHḤIỊKḲLḶMṂNṆOỌRṚSṢTṬUỤVṾYỴZẒaạdḍeẹhḥiịkḳlḷmṃnṇoọrṛsṣtṭuụvṿyỵzẓÂẬÊỆÔỘâậêệôộĂẶăặƠỢơợƯỰưự",
        ['\u0324'] = "UṲuṳ",
        ['\u0326'] = "SȘTȚsștț",
        ['\u0327'] = "CÇDḐGĢHḨKĶLĻNŅRŖSŞTŢcçdḑgģhḩkķlļnņrŗsştţ",
        ['\u0328'] = "AĄEĘIĮOǪUŲaąeęiįoǫuų",
        ['\u032e'] = "HḪhḫ",
        ['\u0331'] = "BḆDḎKḴLḺNṈRṞTṮZẔbḇdḏhẖkḵlḻnṉrṟtṯzẕ",
        ['\u3099'] = "かがきぎくぐけげこごさざしじすずせぜそぞただちぢつづてでとどはばひびふぶへべほぼカガキギクグケゲコゴサザシジスズセゼソゾタダチヂツヅテデトドハバヒビフブヘベホボうゔウヴ",
        ['\u309a'] = "はぱひぴふぷへぺほぽハパヒピフプヘペホポ",
    };

    /// <summary>The letter that two characters make together, or 0 if they don't belong together.</summary>
    internal static int Join(int letter, int next)
    {
        if (next < 0x300)
            return 0;
        if (accented.TryGetValue(next, out var pairs))
        {
            for (var i = 0; i < pairs.Length; i += 2)
                if (pairs[i] == letter)
                    return pairs[i + 1];
            return 0;
        }
        var (lead, vowel, tail, syllable) = (letter - firstLead, next - firstVowel, next - firstTail, letter - firstSyllable);
        if (lead is >= 0 and < 19 && vowel is >= 0 and < vowels)
            return firstSyllable + (lead * vowels + vowel) * tails;
        return syllable is >= 0 and < syllables && syllable % tails == 0 && tail is > 0 and < tails ? letter + tail : 0;
    }

    /// <summary>A text in capitals, whatever language it is written in.</summary>
    public static string Capitals(string text) => string.Concat(text.EnumerateRunes().Select(letter => CapitalOf(letter).ToString()));

    /// <summary>The capital of a letter, even for two letters that .NET would leave small.</summary>
    internal static Rune CapitalOf(Rune letter) => letter.Value switch
    {
        'ß' => new Rune('ẞ'),
        'ı' => new Rune('I'),
        _ => Rune.ToUpperInvariant(letter),
    };

    /// <summary>Whether a character has no visible shape, such as control characters, joiners, direction marks and variation selectors.</summary>
    public static bool IsUnseen(int character) => character switch
    {
        >= ' ' and < 0x7f or '\t' => false,
        0x34f or 0x115f or 0x1160 or 0x3164 or 0xffa0 or >= 0xfe00 and < 0xfe10 or >= 0xe0100 and < 0xe01f0 => true,
        _ => CharUnicodeInfo.GetUnicodeCategory(character) is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator,
    };

    /// <summary>Whether a character is an accent that stands over or under the letter before it.</summary>
    internal static bool IsMark(int character) => character >= 0x300 && CharUnicodeInfo.GetUnicodeCategory(character) == UnicodeCategory.NonSpacingMark;
}
