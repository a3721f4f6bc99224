/*
 * Numbers the packs by their position in the list, and those numbers outlive a run: Offer.Show
 * stores one as an int, and lastPackShown casts it back without a check. Existing members
 * therefore have to keep their places, and a new one belongs at the end.
 */
namespace Tavrel.Game.Commerce;

/// <summary>The products: the key of a pack and "_1"; a loot box also comes in fives ("_2") and tens ("_3"). Offers store the numbers.</summary>
public enum Pack
{
    /// <summary>
    /// Set below the list, so that counting starts again at 0 with pack_1_1.
    /// </summary>
    _unknown = -1,
    /// <summary>
    /// Packs 2 to 7 take three numbers each: pack_2_1 is 1, pack_2_3 is 3, and pack_7_3 is 18. From
    /// pack_8_1, which is 19, the number is the pack's key plus 11.
    /// </summary>
    pack_1_1, pack_2_1, pack_2_2, pack_2_3, pack_3_1, pack_3_2, pack_3_3, pack_4_1, pack_4_2, pack_4_3, pack_5_1, pack_5_2, pack_5_3, pack_6_1,
    pack_6_2, pack_6_3, pack_7_1, pack_7_2, pack_7_3, pack_8_1, pack_9_1, pack_10_1, pack_11_1, pack_12_1, pack_13_1, pack_14_1, pack_15_1,
    pack_16_1, pack_17_1, pack_18_1, pack_19_1, pack_20_1, pack_21_1, pack_22_1, pack_23_1, pack_24_1, pack_25_1, pack_26_1, pack_27_1, pack_28_1,
    pack_29_1, pack_30_1, pack_31_1, pack_32_1, pack_33_1, pack_34_1, pack_35_1, pack_36_1, pack_37_1, pack_38_1, pack_39_1, pack_40_1, pack_41_1,
    pack_42_1, pack_43_1, pack_44_1, pack_45_1, pack_46_1, pack_47_1, pack_48_1, pack_49_1, pack_50_1, pack_51_1, pack_52_1, pack_53_1, pack_54_1,
    pack_55_1, pack_56_1, pack_57_1, pack_58_1, pack_59_1, pack_60_1, pack_61_1, pack_62_1, pack_63_1, pack_64_1, pack_65_1, pack_66_1, pack_67_1,
    pack_68_1, pack_69_1, pack_70_1, pack_71_1, pack_72_1, pack_73_1, pack_74_1, pack_75_1, pack_76_1, pack_77_1, pack_78_1, pack_79_1, pack_80_1,
    pack_81_1, pack_82_1, pack_83_1, pack_84_1, pack_85_1, pack_86_1, pack_87_1, pack_88_1, pack_89_1, pack_90_1, pack_91_1, pack_92_1, pack_93_1,
    pack_94_1, pack_95_1, pack_96_1, pack_97_1, pack_98_1, pack_99_1, pack_100_1, pack_101_1, pack_102_1, pack_103_1, pack_104_1, pack_105_1,
    pack_106_1, pack_107_1, pack_108_1, pack_109_1, pack_110_1, pack_111_1, pack_112_1, pack_113_1, pack_114_1, pack_115_1, pack_116_1,
    pack_117_1, pack_118_1, pack_119_1, pack_120_1, pack_121_1, pack_122_1, pack_123_1, pack_124_1, pack_125_1, pack_126_1, pack_127_1,
    pack_128_1, pack_129_1, pack_130_1, pack_131_1, pack_132_1, pack_133_1, pack_134_1, pack_135_1, pack_136_1, pack_137_1, pack_138_1,
    pack_139_1, pack_140_1, pack_141_1, pack_142_1, pack_143_1, pack_144_1, pack_145_1, pack_146_1, pack_147_1, pack_148_1, pack_149_1,
    pack_150_1, pack_151_1, pack_152_1, pack_153_1, pack_154_1, pack_155_1, pack_156_1, pack_157_1, pack_158_1, pack_159_1, pack_160_1,
    /// <summary>
    /// pack_161_1 is 172 and pack_167_1 is 178, so the next member added after it gets 179.
    /// </summary>
    pack_161_1, pack_162_1, pack_163_1, pack_164_1, pack_165_1, pack_166_1, pack_167_1,
}
