using Farshot.Game.Core.Formulas;
using Xunit;

namespace Farshot.Game.Tests.Core;

public class FormulaTests
{
    [Theory]
    [InlineData(" 12.5 ", 1, 12.5)]
    [InlineData("{clc}*0.25", 1, 40)]
    [InlineData("({clc}*36)", 1, 5760)]
    [InlineData("IIF({lvl}>8 AND {lvl}<=11,'1','0')", 9, 1)]
    [InlineData("IIF({lvl}>8 AND {lvl}<=11,'1','0')", 12, 0)]
    [InlineData("IIF(NOT {lvl}=3 OR {lvl}<>3,7/2,1)", 4, 3.5)]
    public void Formula_scales_a_reward_with_the_player_level(string formula, int level, double value)
    {
        FormulaCalculator formulas = new([new("{lvl}", () => level), new("{clc}", static () => 160)]);
        Assert.Equal(value, formulas.GetValue(formula));
    }

    [Fact]
    public void Formula_follows_its_variables_and_an_invalid_one_gives_nothing()
    {
        using HeadlessGame game = new();
        var level = 3;
        FormulaCalculator formulas = new([new("{lvl}", () => level)]);
        game.Loop.Enter(() =>
        {
            Assert.Equal(6, formulas.GetValue("{lvl}*2"));
            level = 4;
            Assert.Equal(8, formulas.GetValue("{lvl}*2"));
            Assert.Equal(5, formulas.GetValue(null, 5));
            Assert.Equal(0, formulas.GetValue("{lvl}*(2", 5));
        });
        Assert.Single(game.Errors);
    }
}
