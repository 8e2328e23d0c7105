using Farshot.Game.Core.Attributes;
using Xunit;

namespace Farshot.Game.Tests.Core;

public class AttributeBagTests
{
    private sealed class StrengthAttribute : IntAttribute;

    private readonly AttributeBag bag = new();

    [Fact]
    public void Adding_the_same_attribute_class_again_updates_the_first_one()
    {
        var added = 0;
        bag.OnAttributeAdded += (_, _) => added++;
        bag.AddAttribute<StaticsTag>(new NameAttribute("Robin"));
        bag.AddAttribute<StaticsTag>(new NameAttribute("Marian"));
        Assert.Equal("Marian", Assert.Single(bag.GetAttributes<StaticsTag, NameAttribute>()).Value);
        Assert.Equal(1, added);
    }

    [Fact]
    public void Lookup_accepts_derived_attributes_but_add_and_remove_need_the_exact_class()
    {
        StrengthAttribute strength = new();
        IntAttribute plain = new(3, 0, 10);
        bag.AddAttribute<StaticsTag>(strength);
        Assert.Same(strength, bag.GetAttribute<StaticsTag, IntAttribute>());
        bag.AddAttribute<StaticsTag>(plain);
        Assert.Equal([strength, plain], bag.GetAttributes<StaticsTag, IntAttribute>());

        IAttribute? removed = null;
        bag.OnAttributeRemoved += (_, attribute) => removed = attribute;
        bag.RemoveAttribute<StaticsTag>(new IntAttribute());
        Assert.Same(plain, removed);
        Assert.Same(strength, Assert.Single(bag.GetAttributes<StaticsTag, IntAttribute>()));
    }

    [Fact]
    public void Number_attribute_is_clamped_and_only_raises_real_changes()
    {
        IntAttribute stars = new(3, 0, 10);
        List<int> told = [];
        stars.OnValueChanged += told.Add;
        stars.SetValue(15);
        stars.SetValue(10);
        stars.SetValue(-4);
        Assert.Equal([10, 0], told);
        var copy = (IntAttribute)stars.CopyInstance();
        copy.SetValue(8);
        Assert.Equal((8, 0), (copy.Value, stars.Value));
    }
}
